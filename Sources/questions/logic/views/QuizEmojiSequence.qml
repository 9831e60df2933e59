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
    Text {
        id: emojis

        width: parent.width
        text: logic.emojis
        textFormat: Text.PlainText
        color: VelariTheme.text
        font: VelariTypography.emojis
        wrapMode: Text.Wrap
    }
}
