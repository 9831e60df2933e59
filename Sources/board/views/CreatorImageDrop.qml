import QtQuick
import Tavvel
import VelariUI

// Takes the picture files that are dropped on an opened card.
DropArea {
    id: root

    required property CreatorCard card
    required property BoardController controller
    required property ProjectSession session

    keys: ["text/uri-list"]
    enabled: card.usable && edited.question !== 0 && edited.imageSlot >= 0
    onDropped: drop => drop.accepted = controller.dropImages(edited.question, edited.imageSlot, drop.urls)

    QuestionController {
        id: edited

        session: root.session
        question: root.card.question ? root.card.floorID : root.card.member // 0 while a stage lists its questions
    }
    Rectangle {
        anchors.fill: parent
        visible: root.containsDrag
        radius: VelariTheme.radius
        color: Qt.alpha(VelariTheme.action, 0.1)
        border.color: VelariTheme.action
        border.width: 2
    }
}
