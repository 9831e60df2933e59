import QtQuick
import Tavvel
import VelariUI

// What the closed card of a stage says.
VelariIconGroup {
    id: root

    required property CreatorCard card

    Rectangle {
        anchors.verticalCenter: parent.verticalCenter
        x: VelariInset.tile
        width: VelariSize.floorSlot
        height: width
        radius: VelariRadius.panel
        color: Qt.alpha(root.card.textInk, VelariAlpha.choiceRest)
    }
    VelariIcon {
        anchors.verticalCenter: parent.verticalCenter
        x: VelariInset.tile + (VelariSize.floorSlot - width) / 2
        symbol: root.card.symbol
        font: VelariTypography.floorSymbol
        color: root.card.selected ? VelariTheme.action : root.card.textInk
    }
    Column {
        id: texts

        anchors.verticalCenter: parent.verticalCenter
        x: VelariInset.tile + VelariSize.floorSlot + VelariGap.section
        width: badges.x - x - (badges.active ? VelariGap.regular : 0)
        spacing: VelariGap.caption

        Text {
            width: parent.width
            visible: root.card.draftState !== ""
            text: root.card.draftState || " " // to Qt a text that was always empty may have lines out of view
            textFormat: Text.PlainText
            color: root.card.textInk
            font: VelariTypography.caption
            elide: Text.ElideRight
        }
        Text {
            width: parent.width
            text: root.card.title
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: VelariTypography.heading
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: Math.ceil(font.pixelSize * 0.7)
            verticalAlignment: Text.AlignVCenter
            elide: Text.ElideMiddle // its number tells it from the others
        }
        Text {
            width: parent.width
            visible: text !== ""
            text: root.card.count
            textFormat: Text.PlainText
            color: VelariTheme.muted
            font: VelariTypography.caption
            elide: Text.ElideRight
        }
    }
    Loader {
        id: badges

        anchors.verticalCenter: parent.verticalCenter
        x: parent.width - VelariInset.tile - width
        active: root.card.colored || root.card.effects
        visible: active
        sourceComponent: CreatorStageBadges {
            card: root.card
        }
    }
}
