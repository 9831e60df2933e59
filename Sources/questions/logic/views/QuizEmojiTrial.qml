import Tavvel

// Tries an emoji riddle.
QuizChoiceTrial {
    id: root

    material: QuizEmojiSequence {
        width: parent.width
        trial: root.trial
    }
}
