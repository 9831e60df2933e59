import Tavvel

// A sequence that players continue.
QuizEditor {
    id: root

    QuizLogicRows {
        width: parent.width
        question: root.question
    }
    QuizTypedAnswer {
        width: parent.width
        question: root.question
        title: "Nächstes Element"
    }
}
