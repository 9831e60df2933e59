import QtQuick
import Tavvel
import VelariUI

// Takes picture files that are dropped on a place of a question.
VelariFileDrop {
    id: root

    required property QuestionController question
    property int slot: 0 // 0 is the picture beside the prompt

    take: files => question.dropImages(slot, files)

    VelariPlate {
        anchors.fill: parent
        visible: root.containsDrag
        radius: VelariRadius.choice
        color: Qt.alpha(VelariTheme.action, 0.1)
        line: VelariTheme.action
        lineWidth: Math.ceil(VelariStroke.dropTarget)
    }
}
