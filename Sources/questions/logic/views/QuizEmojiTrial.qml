import QtQuick
import Tavvel
import VelariUI

// Tries an emoji riddle.
QuizChoiceTrial {
    id: root

    material: Text {
        width: parent.width
        text: logic.emojis
        textFormat: Text.PlainText
        color: VelariTheme.text
        font: VelariTypography.emojis
        wrapMode: Text.Wrap

        QuizLogicController {
            id: logic

            question: root.trial.question
        }
    }
}
