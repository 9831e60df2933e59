import QtQuick
import Tavvel
import VelariUI

// A statement that is a fact or a fake, and what is told about it afterwards.
QuizEditor {
    id: root

    QuizLogicController {
        id: logic

        question: root.question
    }
    QuizChoiceFields {
        width: parent.width
        question: root.question
        compact: root.compact
    }
    Item {
        width: parent.width
        height: Math.max(title.height, tryOut.height)

        VelariText {
            id: title

            anchors.verticalCenter: parent.verticalCenter
            width: tryOut.x - VelariGap.regular
            text: "Auflösung nach der Antwort"
            color: VelariTheme.text
            font: VelariQuestionType.detailLabel
            wrapMode: Text.Wrap
        }
        TrialButton {
            id: tryOut

            anchors.right: parent.right
            question: root.question
            help: "Frage ausprobieren"
            form: "QuizChoiceTrial"
        }
    }
    QuizField {
        objectName: "source"
        width: parent.width
        title: "Quelle, z. B. Link oder Buchtitel"
        target: root.question
        property: "source"
        required: false
    }
    QuizField {
        objectName: "explanation"
        width: parent.width
        title: "Erklärung nach der Antwort"
        target: logic
        property: "explanation"
        required: false
    }
}
