import QtQuick
import Tavvel
import VelariUI

// Examples of a rule that players find.
QuizEditor {
    id: root

    QuizLogicController {
        id: logic

        question: root.question
    }
    QuizInstruction {
        width: parent.width
        instruction: "Beispiel mit 1 → 3 und 2 → 5."
        example: "Welche Ausgabe gehört zu 3?"
    }
    QuizPairFields {
        width: parent.width
        question: root.question
        examples: true
    }
    Item {
        width: parent.width
        height: input.implicitHeight

        QuizField {
            id: input

            objectName: "testInput"
            width: unknown.x - VelariGap.regular
            title: "Neue Eingabe"
            target: logic
            property: "testInput"
        }
        Text {
            id: unknown

            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            text: "→   ?"
            color: VelariTheme.muted
            font: VelariQuestionType.label
        }
    }
    QuizChoiceFields {
        width: parent.width
        question: root.question
        compact: root.compact
    }
    TrialButton {
        anchors.right: parent.right
        question: root.question
        help: "Frage ausprobieren"
        form: "QuizRuleTrial"
    }
}
