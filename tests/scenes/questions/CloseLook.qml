import QtQuick
import Samples
import Tavvel
import VelariUI

// A small picture that opens large, there beside itself without its effect.
Rectangle {
    id: root

    property string file // of another picture

    color: VelariTheme.base

    SamplePictures {
        id: pictures
    }
    QuizImageInspection {
        x: 24
        y: 24
        width: 240
        height: 180
        image: pictures.picture(root.file)
        filter: pictures.filter({ effect: "Wirbel", intensity: 40 })

        QuizRenderedImage {
            anchors.fill: parent
            image: pictures.picture(root.file)
            covers: true
        }
    }
}
