import Tavvel

// A text with gaps.
QuizEditor {
    id: root

    QuizGapFields {
        width: parent.width
        question: root.question
        selecting: root.card.selectingWords
        onSelectionToggled: root.card.selectingWords = !root.card.selectingWords
    }
    QuizRuleFields {
        width: parent.width
        question: root.question
    }
}
