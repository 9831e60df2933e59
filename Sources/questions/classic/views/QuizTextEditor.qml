import Tavvel

// An answer that is typed.
QuizEditor {
    id: root

    QuizTextSolutionController {
        id: solution

        question: root.question
    }
    QuizField {
        objectName: "solution"
        width: parent.width
        title: root.question.solutionTitle
        target: solution
        property: "primary"
    }
    QuizResponseOptions {
        width: parent.width
        question: root.question
    }
}
