import QtQuick
import Tavvel
import VelariUI

// Chooses the solution of a calculation. The choice stays open, and each is judged at once.
Column {
    id: root

    required property QuestionController question

    property QuizAnswerController chosen

    spacing: VelariGap.row
    onChosenChanged: verdict.VelariNews.tellAgain()

    QuizAnswerGrid {
        width: parent.width
        columns: 2
        leastWidth: 40 + 12 * letters.averageCharacterWidth
        rowSpacing: VelariGap.compact

        FontMetrics {
            id: letters

            font: VelariQuestionType.detailLabel
        }
        Repeater {
            model: QuizAnswerRows {
                question: root.question
            }

            QuizSelection {
                required property QuizAnswerController row

                objectName: "choice"
                text: row.text
                selected: root.chosen === row
                onClicked: root.chosen = row
            }
        }
    }
    QuizVerdict {
        id: verdict

        width: parent.width
        visible: root.chosen !== null
        correct: root.chosen !== null && root.chosen.correct
        text: correct ? "Richtig" : "Falsch"
    }
}
