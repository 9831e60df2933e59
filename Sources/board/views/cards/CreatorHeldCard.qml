import QtQuick
import Tavvel
import VelariUI

// What a card in the hand says: how many questions are carried, and what letting go will do.
Item {
    id: root

    required property CreatorCard card
    required property real zoom

    objectName: "held"

    readonly property real noteScale: 1 / Math.min(zoom, 1) // they can be read however small the board is shown

    x: card.center.x - width / 2
    y: card.center.y - height / 2
    z: 3
    width: card.size.width
    height: card.size.height

    CreatorCardNote {
        anchors.right: parent.right
        anchors.rightMargin: VelariInset.field
        anchors.verticalCenter: parent.bottom
        scale: root.noteScale
        transformOrigin: Item.Right
        visible: root.card.collected > 0 && !hint.visible
        text: (root.card.collected + 1) + " Fragen"
        symbol: "square.stack.3d.up"
        ink: VelariTheme.accent
    }
    CreatorCardNote {
        id: hint

        anchors.right: parent.right
        anchors.rightMargin: VelariInset.field
        anchors.verticalCenter: parent.bottom
        scale: root.noteScale
        transformOrigin: Item.Right
        visible: text !== "" && !root.card.opened
        text: root.card.hint
        symbol: root.card.hintSymbol
        ink: root.card.refused ? VelariTheme.danger : VelariTheme.action
    }

    // An opened card fills the view: its note stands in the middle.
    Rectangle {
        anchors.fill: parent
        visible: root.card.opened && !root.card.placeable && !root.card.shaken
        radius: VelariTheme.radius
        color: "transparent"
        border.width: VelariStroke.focus
        border.color: VelariTheme.danger
    }
    CreatorCardNote {
        anchors.centerIn: parent
        scale: root.noteScale
        visible: root.card.opened && (root.card.shaken || !root.card.placeable)
        text: root.card.shaken ? root.card.hint : "Platz belegt"
        symbol: root.card.shaken ? root.card.hintSymbol : "lock"
        ink: root.card.shaken ? VelariTheme.action : VelariTheme.danger
        filled: root.card.shaken
        font: root.card.shaken ? VelariTypography.heading : VelariTypography.detailLabel
    }
}
