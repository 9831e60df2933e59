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

        Item {
            Row {
                id: row

                anchors.verticalCenter: parent.verticalCenter
                x: VelariInset.tile
                spacing: VelariGap.section

                VelariIcon {
                    anchors.verticalCenter: parent.verticalCenter
                    symbol: root.card.symbol
                    font: VelariTypography.floorSymbol
                    color: root.card.selected ? VelariTheme.action : root.card.textInk
                }
                Text {
                    anchors.verticalCenter: parent.verticalCenter
                    text: root.card.title
                    textFormat: Text.PlainText
                    color: root.card.textInk
                    font: VelariQuestionType.title
                }
                Text {
                    anchors.verticalCenter: parent.verticalCenter
                    visible: text !== ""
                    text: root.card.draftState
                    textFormat: Text.PlainText
                    color: VelariTheme.muted
                    font: VelariQuestionType.detail
                }
                Rectangle {
                    anchors.verticalCenter: parent.verticalCenter
                    visible: root.card.count !== ""
                    width: count.implicitWidth + 2 * VelariInset.label
                    height: count.implicitHeight + 2 * VelariInset.badge
                    radius: height / 2
                    color: Qt.alpha(root.card.textInk, VelariAlpha.choiceRest)

                    Text {
                        id: count

                        anchors.centerIn: parent
                        text: root.card.count
                        textFormat: Text.PlainText
                        color: VelariTheme.text
                        font: VelariQuestionType.detailLabel
                    }
                }
            }
            CreatorStageBadges {
                anchors.verticalCenter: parent.verticalCenter
                x: parent.width - root.closing - width
                card: root.card
                beside: true
            }
        }
    }
}
