import QtQuick
import Tavvel
import VelariUI

// The further spellings of a typed answer, and how exactly answers are taken.
QuizColumns {
    id: root

    required property QuestionController question
    property QuizTextSolutionController solution: own

    leastWidth: title.advanceWidth + 4 * VelariInset.field

    QuizTextSolutionController {
        id: own

        question: root.question
    }
    TextMetrics {
        id: title

        font: VelariQuestionType.detailLabel
        text: "Schreibweisen & Antworttest"
    }
    QuizSolutionFields {
        width: root.column
        solution: root.solution
        label: title.text
        fixed: true
    }
    QuizRuleFields {
        width: root.column
        question: root.question
    }
}
