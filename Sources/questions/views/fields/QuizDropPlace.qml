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

    Rectangle {
        anchors.fill: parent
        visible: root.containsDrag
        radius: root.radius
        color: Qt.alpha(root.tint, 0.1)
        border.color: root.tint
        border.width: Math.ceil(VelariStroke.dropTarget)
    }
}
