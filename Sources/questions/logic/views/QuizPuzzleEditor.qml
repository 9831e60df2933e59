import Tavvel

// A puzzle that is solved from clues.
QuizEditor {
    id: root

    QuizLogicRows {
        width: parent.width
        question: root.question
        clues: true
    }
    QuizChoiceFields {
        width: parent.width
        question: root.question
        compact: root.compact
    }
    TrialButton {
        anchors.right: parent.right
        question: root.question
        help: "Frage ausprobieren"
        form: "QuizPuzzleTrial"
    }
}
