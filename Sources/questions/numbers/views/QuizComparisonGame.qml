import Tavvel

// Plays a sequence of values in place of a reply.
TrialGame {
    id: root

    implicitHeight: game.height

    QuizNumbersRound {
        id: game

        width: parent.width
        question: root.trial.question
        onJudged: verdict => root.judged(verdict)
    }
}
