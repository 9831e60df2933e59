import QtQuick
import Tavvel
import VelariUI

// The emojis of a riddle as players see them.
TrialGame {
    id: root

    implicitHeight: emojis.height

    QuizLogicController {
        id: logic

        question: root.trial.question
    }
    TextEdit {
        id: emojis

        width: parent.width
        text: logic.emojis
        textFormat: TextEdit.PlainText
        color: VelariTheme.text
        font: VelariTypography.emojis
        wrapMode: TextEdit.Wrap
        readOnly: true
        activeFocusOnPress: false

        Accessible.role: Accessible.StaticText
        Accessible.name: QuizEmojis.named(text)

        QuizEmojiDigits {
            text: emojis.textDocument
        }
    }
}
