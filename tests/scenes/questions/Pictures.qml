import QtQuick
import Samples
import Tavvel
import VelariUI

// The editors of all kinds of picture questions, side by side.
Rectangle {
    id: scene

    property bool written: true
    property real editorWidth: 640
    property real viewportHeight: 900
    property var kinds: ["Silhouette", "Verpixelt", "Collage", "Hotspot", "Unterschiede finden", "Bilderreihenfolge", "Überlagert", "Nahaufnahme"]

    color: VelariTheme.questionBody

    Flow {
        anchors.fill: parent
        anchors.margins: 20
        spacing: 24

        Repeater {
            model: scene.kinds

            CreatorQuestionEditor {
                required property string modelData

                width: scene.editorWidth
                viewportHeight: scene.viewportHeight
                Velari.embeddedQuestion: true
                question: SampleQuestion {
                    sample: modelData
                    written: scene.written
                    pictures: scene.written
                }
            }
        }
    }
}
