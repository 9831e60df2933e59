import QtQuick
import Tavvel
import VelariUI

// The further spellings of a typed answer, and beside them how exactly answers are taken.
Row {
    id: root

    required property QuestionController question
    property QuizTextSolutionController solution: own

    readonly property real column: (width - spacing) / 2

    spacing: VelariGap.row

    QuizTextSolutionController {
        id: own

        question: root.question
    }
    QuizSolutionFields {
        width: root.column
        solution: root.solution
        label: "Schreibweisen & Antworttest"
        fixed: true
    }
    QuizRuleFields {
        width: root.column
        question: root.question
    }
}
