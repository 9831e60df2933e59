import QtQuick
import Tavvel
import VelariUI

// A picture seen through a filter. What was seen last stays until the next is ready.
Item {
    id: root

    property alias image: rendering.image
    property alias filter: rendering.filter
    property alias covers: shown.covers // fills the item without a gap, and is cut at the edges

    implicitWidth: rendering.size.width
    implicitHeight: rendering.size.height

    Accessible.role: Accessible.Graphic
    Accessible.name: "Bildvorschau"

    QuizRendering {
        id: rendering

        readonly property real pixels: Screen.devicePixelRatio * Math.max(1, onScreen.zoom) // in a point

        room: Qt.size(root.width * pixels, root.height * pixels)
    }
    ScreenZoom {
        id: onScreen

        anchors.fill: parent
        visible: !root.filter.isIdentity
    }
    QuestionPicture {
        id: shown

        anchors.fill: parent
        picture: rendering.picture
    }
    VelariSpinner {
        anchors.centerIn: parent
        visible: rendering.waiting
    }
}
