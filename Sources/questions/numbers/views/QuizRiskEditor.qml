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
        id: header

        readonly property bool narrow: payout.implicitWidth + VelariGap.group + tryIt.width > width // one below the other

        width: parent.width
        height: narrow ? tryIt.y + tryIt.height : Math.max(payout.height, tryIt.height)

        QuizStepper {
            id: payout

            objectName: "multiplier"
            width: Math.min(implicitWidth, parent.width)
            title: "Auszahlung, mal Einsatz"
            text: "Auszahlung: " + multiplier.value + "× Einsatz"
            ink: VelariTheme.apricot
            value: multiplier.value
            from: multiplier.least
            to: multiplier.most
            onMoved: newValue => multiplier.value = newValue
        }
        TrialButton {
            id: tryIt

            x: header.narrow ? 0 : parent.width - width
            y: header.narrow ? payout.height + VelariGap.compact : (payout.height - height) / 2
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
