import QtQuick
import Tavvel
import VelariUI

// What an opened card shows below its head, drawn smaller while the card is still on its way.
Item {
    id: root

    required property CreatorCard card
    property ProjectSession session
    property PrivatePages pages // of the author

    readonly property real start: card.headerHeight + VelariStroke.outline
    readonly property real arrived: 0.97 // of its way; a card that has come falls back a little, but not what it shows
    // Its height says nothing: the card still takes that of its editor, which turns out higher than it seemed.
    readonly property real shrink: Math.min(card.opening / arrived, width / Math.max(card.contentSize.width * arrived, 1), 1)

    Rectangle {
        x: VelariInset.section
        y: root.card.headerHeight
        width: parent.width - 2 * x
        height: VelariStroke.outline
        color: Qt.alpha(VelariTheme.text, 0.1)
        opacity: content.opacity
    }
    Item {
        id: content

        y: root.start
        width: parent.width
        height: Math.max(parent.height - y, 0)
        clip: true
        enabled: root.card.usable
        opacity: root.card.contentOpacity

        // Clicks beside its fields are no clicks on the card, and need none of its help.
        MouseArea {
            anchors.fill: parent
            acceptedButtons: Qt.AllButtons
            hoverEnabled: true
        }
        Loader {
            id: loader

            anchors.horizontalCenter: parent.horizontalCenter
            width: root.card.contentSize.width
            scale: root.shrink
            transformOrigin: Item.Top
            asynchronous: root.card.question // a list is quickly made, and grows with the card from the beginning
            visible: status === Loader.Ready
            opacity: presence.progress
            sourceComponent: CreatorMemberList {
                card: root.card
                session: root.session
                pages: root.pages
            }
        }
    }
    VelariSeenMotion { // of an editor, which comes when it is made
        id: presence

        motion: VelariMotion.contentChange
        running: loader.visible && progress < 1 && root.card.contentOpacity > 0
        Component.onCompleted: progress = root.card.question ? 0 : 1
    }
    VelariCollapseButton {
        readonly property real shown: Math.min(Math.max((root.card.opening - 0.45) / 0.35, 0), 1)

        anchors.right: parent.right
        anchors.rightMargin: VelariInset.section
        y: Math.round((root.card.headerHeight - height) / 2)
        visible: root.card.collapsible
        opacity: shown * shown * (3 - 2 * shown)
        text: root.card.collapseLabel
        onClicked: root.card.toggled()
    }
}
