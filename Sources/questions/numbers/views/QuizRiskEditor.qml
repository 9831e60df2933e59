import QtQuick
import Tavvel
import VelariUI

// A question with one right answer, on which players stake coins.
QuizEditor {
    id: root

    QuizRiskMultiplier {
        id: multiplier

        question: root.question
    }
    Item {
        width: parent.width
        height: Math.max(payout.height, tryIt.height)

        QuizStepper {
            id: payout

            objectName: "multiplier"
            anchors.verticalCenter: parent.verticalCenter
            width: Math.min(implicitWidth, tryIt.x - VelariGap.group)
            text: "Auszahlung: " + multiplier.value + "× Einsatz"
            ink: VelariTheme.apricot
            value: multiplier.value
            from: multiplier.least
            to: multiplier.most
            onMoved: newValue => multiplier.value = newValue
        }
        TrialButton {
            id: tryIt

            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            question: root.question
            symbol: "play"
            compact: root.compact
        }
    }
    QuizInstruction {
        width: parent.width
        instruction: "Vor der Antwort setzen."
        example: "Wer falsch liegt, verliert den Einsatz."
        font: VelariQuestionType.detail
    }
    QuizChoiceFields {
        width: parent.width
        question: root.question
        compact: root.compact
    }
}
