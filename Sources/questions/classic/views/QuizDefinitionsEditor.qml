import Tavvel

// Terms to be joined with what they mean.
QuizEditor {
    id: root

    QuizPairFields {
        width: parent.width
        question: root.question
    }
}
