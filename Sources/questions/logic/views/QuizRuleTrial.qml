import QtQuick
import Tavvel
import VelariUI

// Tries to find a rule from examples.
QuizChoiceTrial {
    id: root

    component Line: VelariText {
        width: parent.width
        color: VelariTheme.text
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap

        Accessible.name: text.replace(/ +/g, " ") // as the panel has said it
    }

    material: [
        Repeater {
            model: QuizDefinitionRows {
                question: root.trial.question
            }

            Line {
                required property QuizDefinitionController row

                objectName: "example"
                text: row.term + "   →  " + row.definition
            }
        },
        Line {
            objectName: "testInput"
            text: logic.testInput + "   →  ?"
            font: VelariQuestionType.heading

            QuizLogicController {
                id: logic

                question: root.trial.question
            }
        }
    ]
}
