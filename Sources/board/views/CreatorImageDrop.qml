import QtQuick
import Tavvel
import VelariUI

// Takes the picture files that are dropped on an opened card, and says what became of them.
DropArea {
    id: root

    required property CreatorCard card
    required property BoardController controller

    readonly property real question: card.question ? card.floorID : card.member // 0 while a stage lists its questions
    readonly property string notice: controller.imageNotices[question] ?? ""

    keys: ["text/uri-list"]
    enabled: card.usable && question !== 0
    onDropped: drop => drop.accepted = controller.dropImages(question, 0, drop.urls)

    Rectangle {
        anchors.fill: parent
        visible: root.containsDrag
        radius: VelariTheme.radius
        color: Qt.alpha(VelariTheme.action, 0.1)
        border.color: VelariTheme.action
        border.width: 2
    }
    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.bottom: parent.bottom
        anchors.bottomMargin: VelariInset.label
        visible: root.notice !== ""
        width: label.width + 2 * VelariInset.field
        height: label.height + 2 * VelariInset.label
        radius: height / 2
        color: VelariTheme.base

        VelariLabel {
            id: label

            anchors.centerIn: parent
            text: root.notice
            color: VelariTheme.text
            font: VelariTypography.captionEmphasis
        }
    }
}
