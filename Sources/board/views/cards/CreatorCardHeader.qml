import QtQuick
import Tavvel
import VelariUI

// The head of an opened card, by which the hand takes it.
Item {
    id: root

    required property CreatorCard card

    readonly property real closing: 16 + 38 + VelariGap.regular // room for the button that closes the card

    Loader {
        anchors.fill: parent
        sourceComponent: root.card.question ? question : stage
    }

    Component {
        id: question

        Item {
            VelariQuestionHeading {
                anchors.verticalCenter: parent.verticalCenter
                x: VelariInset.section
                width: parent.width - x - root.closing
                text: root.card.title
                tint: root.card.tint
                selected: root.card.selected
                category: root.card.category
            }
        }
    }
    Component {
        id: stage

        Item { // the title shrinks a little where it is narrow, and then what stands beside it has to go
            id: header

            readonly property real room: badges.x - row.x - icon.width - row.spacing - (badges.visible ? VelariGap.regular : 0)
            readonly property real countRoom: count.visible ? row.spacing + count.width : 0
            readonly property real stateRoom: draftState.visible ? row.spacing + draftState.width : 0

            Row {
                id: row

                anchors.verticalCenter: parent.verticalCenter
                x: VelariInset.tile
                spacing: VelariGap.section

                VelariIcon {
                    id: icon

                    anchors.verticalCenter: parent.verticalCenter
                    symbol: root.card.symbol
                    font: VelariTypography.floorSymbol
                    color: root.card.selected ? VelariTheme.action : root.card.textInk
                }
                Text {
                    id: title

                    readonly property real smallest: 0.75
                    readonly property real leastWidth: Math.ceil(implicitWidth * smallest)

                    anchors.verticalCenter: parent.verticalCenter
                    width: Math.min(implicitWidth, header.room - header.countRoom - header.stateRoom)
                    text: root.card.title
                    textFormat: Text.PlainText
                    color: root.card.textInk
                    font: VelariQuestionType.title
                    fontSizeMode: Text.HorizontalFit
                    minimumPixelSize: Math.floor(font.pixelSize * smallest)
                    verticalAlignment: Text.AlignVCenter
                    elide: Text.ElideMiddle // its number tells it from the others
                }
                Text {
                    id: draftState

                    anchors.verticalCenter: parent.verticalCenter
                    visible: text !== "" && title.leastWidth + row.spacing + width + header.countRoom <= header.room
                    text: root.card.draftState
                    textFormat: Text.PlainText
                    color: VelariTheme.muted
                    font: VelariQuestionType.detail
                }
                VelariPlate {
                    id: count

                    anchors.verticalCenter: parent.verticalCenter
                    visible: root.card.count !== "" && title.leastWidth + row.spacing + width <= header.room
                    width: countText.implicitWidth + 2 * VelariInset.label
                    height: countText.implicitHeight + 2 * VelariInset.badge
                    radius: height / 2
                    color: Qt.alpha(root.card.textInk, VelariAlpha.choiceRest)

                    Text {
                        id: countText

                        anchors.centerIn: parent
                        text: root.card.count
                        textFormat: Text.PlainText
                        color: VelariTheme.text
                        font: VelariQuestionType.detailLabel
                    }
                }
            }
            CreatorStageBadges {
                id: badges

                anchors.verticalCenter: parent.verticalCenter
                x: parent.width - root.closing - width
                card: root.card
                beside: true
            }
        }
    }
}
