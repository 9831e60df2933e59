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

    // Where a note begins that is to stand around this middle, or as near to that as the view of the board reaches.
    function begin(middle: real, size: real, place: real, plane: real, view: real): real {
        const reach = size * noteScale / 2 + VelariGap.regular / zoom
        const first = -plane / zoom - place + reach, last = (view - plane) / zoom - place - reach
        return Math.max(first, Math.min(middle, last)) - size / 2
    }

    x: card.center.x - width / 2
    y: card.center.y - height / 2
    z: 3
    width: card.size.width
    height: card.size.height

    component Note: CreatorCardNote {
        readonly property Item plane: root.parent // moves with the board in its view
        property point middle: Qt.point(root.width - VelariInset.field - width * scale / 2, root.height) // on the card

        x: root.begin(middle.x, width, root.x, plane.x, plane.parent.width)
        y: root.begin(middle.y, height, root.y, plane.y, plane.parent.height)
        scale: root.noteScale
    }

    Note {
        visible: root.card.collected > 0 && !hint.visible
        text: (root.card.collected + 1) + " Fragen"
        symbol: "square.stack.3d.up"
        ink: VelariTheme.accent
    }
    Note {
        id: hint

        visible: text !== "" && !root.card.opened
        text: root.card.hint
        symbol: root.card.hintSymbol
        ink: root.card.refused ? VelariTheme.danger : VelariTheme.action
    }

    // An opened card is large: its note stands in the middle.
    VelariPlate {
        anchors.fill: parent
        visible: root.card.opened && !root.card.placeable && !root.card.shaken
        radius: VelariTheme.radius
        color: "transparent"
        lineWidth: VelariStroke.focus
        line: VelariTheme.danger
    }
    Note {
        middle: Qt.point(root.width / 2, root.height / 2)
        visible: root.card.opened && (root.card.shaken || !root.card.placeable)
        text: root.card.shaken ? root.card.hint : "Platz belegt"
        symbol: root.card.shaken ? root.card.hintSymbol : "lock"
        ink: root.card.shaken ? VelariTheme.action : VelariTheme.danger
        filled: root.card.shaken
        font: root.card.shaken ? VelariTypography.heading : VelariTypography.detailLabel
    }
}
