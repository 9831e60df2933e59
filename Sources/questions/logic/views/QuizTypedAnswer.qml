import QtQuick
import Tavvel
import VelariUI

// The answer of a question that is always typed, and how exactly it is taken.
Column {
    id: root

    required property QuestionController question
    required property string title

    spacing: VelariGap.row

    QuizTextSolutionController {
        id: solution

        question: root.question
    }
    QuizField {
        objectName: "solution"
        width: parent.width
        title: root.title
        target: solution
        property: "primary"
    }
    QuizResponseOptions {
        width: parent.width
        question: root.question
    }
}
