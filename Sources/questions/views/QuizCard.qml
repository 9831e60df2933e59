import QtQml
import Tavvel

// What the parts of a question's editor know of each other: the question, how its card is shown, and what its author is
// doing to it at the moment.
QtObject {
    required property QuestionController question
    required property QuizEstimateRows steps // of a chain, of which one is being written
    property bool selectingWords: false // the prompt shows its words, to choose gaps from

    property bool compact: false // the card is shown small
    property real viewportHeight: 0 // of the board
}
