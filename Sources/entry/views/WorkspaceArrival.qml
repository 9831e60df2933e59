import QtQuick
import VelariUI
import Tavvel

// Uncovers its content from the right, over the entry that departs.
Item {
    id: root

    property real start: NaN // of the arrival, in seconds of Surroundings.uptime; NaN when there is none
    property real now: 0 // the same
    default property alias content: content.data

    readonly property bool running: !isNaN(start)

    Item {
        x: root.running ? edge.start : 0
        width: root.width - x
        height: root.height
        clip: root.running
        opacity: width > 0 ? 1 : 0 // without a graphics card, nothing would be cut to nothing

        Item {
            id: content

            x: -parent.x
            width: root.width
            height: root.height
        }
    }
    MouseArea { // disabled, it would look so until it is there
        anchors.fill: parent
        visible: root.running
        hoverEnabled: true
    }
    DeskEdge {
        id: edge

        visible: root.running
        room: Qt.size(root.width, root.height)
        progress: root.running ? StudioMotion.progress((root.now - root.start) / StudioMotion.arrivalDuration, 0.18, 0.82) : 1
    }
}
