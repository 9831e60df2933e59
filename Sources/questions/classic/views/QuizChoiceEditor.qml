import Tavvel

// One or several right answers, or a statement that is right or wrong.
QuizEditor {
    id: root

    QuizChoiceFields {
        width: parent.width
        question: root.question
        compact: root.compact
    }
}
