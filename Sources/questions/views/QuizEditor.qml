import QtQuick
import Tavvel
import VelariUI

// What the editors of all kinds have in common: they stand below the prompt on the card of a question, one thing under
// the other.
Column {
    required property QuizCard card

    readonly property QuestionController question: card.question
    readonly property bool compact: card.compact

    spacing: compact ? VelariGap.compact : VelariGap.row
}
