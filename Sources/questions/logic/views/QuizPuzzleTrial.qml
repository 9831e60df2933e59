import QtQuick
import Tavvel
import VelariUI

// Tries a puzzle that is solved from clues.
QuizChoiceTrial {
    id: root

    material: Repeater {
        model: QuizLogicRowList {
            question: root.trial.question
        }

        VelariLabel {
            required property QuizLogicRowController row

            width: parent.width
            text: row.text
            symbol: "lightbulb"
            symbolColor: VelariTheme.sun
            font: VelariQuestionType.detail
            wrapMode: Text.Wrap

            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
    }
}
