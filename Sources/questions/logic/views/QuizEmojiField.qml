import QtQuick
import Tavvel
import VelariUI

// A sequence of emojis, typed or picked:
//     QuizEmojiField { target: logic; property: "emojis" }
QuizWell {
    id: root

    property alias target: area.target
    property alias property: area.property

    horizontalPadding: VelariInset.field
    verticalPadding: VelariInset.small

    contentItem: Item {
        implicitHeight: Math.max(area.implicitHeight, open.height)

        QuizTextInput {
            id: area

            objectName: "emojiText"
            anchors.verticalCenter: parent.verticalCenter
            width: open.x - VelariGap.regular
            focus: true
            required: true
            placeholderText: "Emoji-Folge"
            color: root.ink
            font: VelariTypography.emojis

            Accessible.name: "Emojis"

            QuizEmojiDigits {
                text: area.textDocument
            }
        }
        VelariActionStyle {
            id: open

            objectName: "chooseEmoji"
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            text: "Emoji wählen"
            help: "Emoji-Kategorien und Suche öffnen"
            symbol: "face.smiling"
            iconOnly: true
            onClicked: picker.open()

            VelariPopover {
                id: picker

                spoken: open.text
                padding: VelariInset.panel
                onClosed: area.forceActiveFocus(Qt.PopupFocusReason)

                Loader {
                    active: picker.visible // each time with an empty search
                    focus: true
                    sourceComponent: QuizEmojiPicker {
                        onPicked: emoji => {
                            area.remove(area.selectionStart, area.selectionEnd)
                            area.insert(area.cursorPosition, emoji)
                        }
                    }
                }
            }
        }
    }
}
