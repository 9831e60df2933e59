import Tavvel

// Tries a question whose elements are taken out of a chain.
QuizLogicTrial {
    id: root

    QuizExclusionChain {
        width: parent.width
        question: root.trial.question
    }
}
