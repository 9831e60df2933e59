import QtQuick
import VelariUI

// Takes what a QuizDragged brings, and shows while it is over it that it would.
DropArea {
    id: root

    property color tint: VelariTheme.action
    property real radius: VelariRadius.well

    signal taken(string key) // the id of what was dropped

    anchors.fill: parent
    keys: ["quiz"]
    onDropped: drop => {
        drop.accept()
        taken(drop.source.key)
    }

    VelariPlate {
        anchors.fill: parent
        visible: root.containsDrag
        radius: root.radius
        color: Qt.alpha(root.tint, 0.1)
        line: root.tint
        lineWidth: Math.ceil(VelariStroke.dropTarget)
    }
}
