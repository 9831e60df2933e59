import QtQuick
import Tavvel
import VelariUI

// A sentence with one word missing.
QuizEditor {
    id: root

    QuizTextSolutionController {
        id: solution

        question: root.question
    }
    Row {
        width: parent.width
        spacing: VelariGap.row

        QuizField {
            objectName: "solution"
            width: (parent.width - parent.spacing) / 2
            height: Math.max(implicitHeight, suffix.implicitHeight)
            title: "Fehlendes Wort"
            text: solution.primary
            onEdited: text => solution.primary = text
        }
        QuizField {
            id: suffix

            width: (parent.width - parent.spacing) / 2
            title: "Text nach der Lücke"
            text: root.question.suffix
            required: false
            onEdited: text => root.question.suffix = text
        }
    }
    Text {
        width: parent.width
        visible: root.question.prompt !== "" || root.question.suffix !== ""
        leftPadding: VelariInset.field
        rightPadding: VelariInset.field
        text: root.question.title
        textFormat: Text.PlainText
        color: VelariTheme.muted
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap
    }
    QuizResponseOptions {
        width: parent.width
        question: root.question
    }
}
