import QtQuick
import Samples
import Tavvel
import VelariUI

// A picture through every effect, and bit by bit through the reveals.
Rectangle {
    id: root

    property string file // of another picture

    color: VelariTheme.base

    SamplePictures {
        id: pictures
    }
    Flow {
        anchors.fill: parent
        anchors.margins: 16
        spacing: 12

        Repeater {
            model: [
                {}, { effect: "Unschärfe", intensity: 20 }, { effect: "Verpixeln" }, { effect: "Wirbel" },
                { effect: "Graustufen", intensity: 100 }, { effect: "Invertieren", intensity: 100 }, { effect: "Sepia", intensity: 100 },
                { kind: "pixel" }, { kind: "pixel", progress: 0.6 }, { kind: "blur" }, { kind: "blur", progress: 0.7 },
                { kind: "silhouette" }, { kind: "silhouette", progress: 0.5 }, { kind: "shadow" }
            ]

            Column {
                id: shown

                required property var modelData

                spacing: 4

                QuizRenderedImage {
                    width: 250
                    height: 190
                    image: pictures.picture(root.file)
                    filter: pictures.filter(shown.modelData)
                }
                Text {
                    text: Object.values(shown.modelData).join(" ")
                    color: VelariTheme.muted
                    font: VelariTypography.detail
                }
            }
        }
    }
}
