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
    TextMetrics {
        id: longest

        font: VelariQuestionType.label
        text: "Text nach der Lücke"
    }
    QuizColumns {
        id: sentence

        width: parent.width
        leastWidth: 2 * VelariInset.field + longest.advanceWidth

        QuizField {
            objectName: "solution"
            width: sentence.column
            title: "Fehlendes Wort"
            target: solution
            property: "primary"
        }
        QuizField {
            width: sentence.column
            title: longest.text
            target: root.question
            property: "suffix"
            required: false
        }
    }
    Text {
        width: parent.width
        visible: text.trim() !== "___" // the gap alone
        leftPadding: VelariInset.field
        rightPadding: VelariInset.field
        textFormat: Text.PlainText
        color: VelariTheme.muted
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap

        VelariTextEcho on text {
            source: root.question
            property: "title"
        }
    }
    QuizResponseOptions {
        width: parent.width
        question: root.question
    }
}
