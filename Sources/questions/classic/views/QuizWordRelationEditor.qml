import Tavvel
import VelariUI

// Words that mean the same as another, or the opposite.
QuizEditor {
    id: root

    QuizModePicker {
        width: parent.width
        first: "Synonym"
        second: "Antonym"
        selection: root.question.antonym
        onPicked: second => root.question.antonym = second
    }
    QuizModePicker {
        width: parent.width
        first: "Single Choice"
        second: "Multiple Choice"
        firstColor: VelariTheme.inks[QuizAnswerMode.color(QuizAnswerMode.single)]
        secondColor: VelariTheme.inks[QuizAnswerMode.color(QuizAnswerMode.multiple)]
        selection: root.question.multipleWords
        onPicked: second => root.question.selectMultipleWords(second)
    }
    QuizChoiceFields {
        width: parent.width
        question: root.question
        compact: root.compact
    }
}
