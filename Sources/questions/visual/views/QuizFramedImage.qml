import QtQuick
import Tavvel
import VelariUI

// A picture with its effect, as large as there is room for all of it. What it holds lies on the picture.
Item {
    id: root

    default property alias content: above.data
    property alias image: picture.image
    property alias filter: picture.filter
    property alias covers: picture.covers // fills all of the room, and is cut at the edges
    property string name: "Bildvorschau"

    readonly property real aspect: picture.implicitWidth / Math.max(picture.implicitHeight, 1)

    VelariClip {
        anchors.centerIn: parent
        width: root.covers ? root.width : Math.min(root.width, root.height * root.aspect)
        height: root.covers ? root.height : root.aspect > 0 ? width / root.aspect : 0

        QuizRenderedImage {
            id: picture

            anchors.fill: parent

            Accessible.name: root.name
        }
        Item {
            id: above

            anchors.fill: parent
        }
    }
}
