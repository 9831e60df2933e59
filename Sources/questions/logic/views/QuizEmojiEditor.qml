import QtQuick
import Tavvel
import VelariUI

// A riddle of emojis.
QuizEditor {
    id: root

    QuizLogicController {
        id: logic

        question: root.question
    }
    QuizEmojiField {
        width: parent.width
        target: logic
        property: "emojis"
    }
    VelariLabel {
        objectName: "modeProblem"
        width: parent.width
        visible: root.question.answerMode === QuizAnswerMode.multiple
        text: "Wähle Single Choice oder Freitext. Bei Single Choice bleibt die erste richtige Antwort markiert."
        symbol: "exclamationmark.triangle"
        color: VelariTheme.warning
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap

        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }
    QuizAnswerFields {
        width: parent.width
        question: root.question
        compact: root.compact
    }
    TrialButton {
        anchors.right: parent.right
        question: root.question
        help: "Frage ausprobieren"
        form: "QuizEmojiTrial"
    }
}
