import QtQuick
import Tavvel
import VelariUI

// Takes picture files that are dropped on a place of a question.
DropArea {
    id: root

    required property QuestionController question
    property int slot: 0 // 0 is the picture beside the prompt

    anchors.fill: parent
    keys: ["text/uri-list"]
    onDropped: drop => drop.accepted = question.dropImages(slot, drop.urls)

    VelariPlate {
        anchors.fill: parent
        visible: root.containsDrag
        radius: VelariRadius.choice
        color: Qt.alpha(VelariTheme.action, 0.1)
        line: VelariTheme.action
        lineWidth: Math.ceil(VelariStroke.dropTarget)
    }
}
