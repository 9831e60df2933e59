import QtQuick
import Samples
import Tavvel
import VelariUI

// A board on the studio's backdrop.
Item {
    id: scene

    StudioBackdrop {
        anchors.fill: parent
    }
    SampleBoard {
        id: board

        viewport: Qt.size(scene.width, scene.height)
    }
    CreatorDotCanvas {
        anchors.fill: parent
        picture: board.picture
    }
    Repeater {
        model: board.cards

        VelariSatinGlass {
            required property var modelData

            x: modelData.place.x
            y: modelData.place.y
            width: modelData.size.width
            height: modelData.size.height
        }
    }
    CreatorConnectionCanvas {
        anchors.fill: parent
        picture: board.picture
    }
}
