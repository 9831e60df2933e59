import Tavvel

// Who said it?
QuizEditor {
    id: root

    QuizField {
        width: parent.width
        title: "Quelle (optional)"
        target: root.question
        property: "source"
        required: false
    }
    QuizChoiceFields {
        width: parent.width
        question: root.question
        compact: root.compact
    }
}
