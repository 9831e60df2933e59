import Tavvel

// Who said it?
QuizEditor {
    id: root

    QuizField {
        width: parent.width
        title: "Quelle (optional)"
        text: root.question.source
        required: false
        onEdited: text => root.question.source = text
    }
    QuizChoiceFields {
        width: parent.width
        question: root.question
        compact: root.compact
    }
}
