import QtQuick
import Tavvel
import VelariUI

// A year, a rating or a length that may be wrong by a fixed amount.
Column {
    id: root

    required property QuestionController question
    required property int unit // an AbsoluteEstimateUnit
    required property string value
    required property int tolerance

    readonly property bool score: unit === AbsoluteEstimateUnit.score
    readonly property string problem: QuizEstimates.absoluteProblem(unit, value, tolerance)

    signal valueEdited(string value)
    signal toleranceMoved(int tolerance)

    spacing: VelariGap.row

    VelariText {
        width: parent.width
        text: QuizEstimates.heading(root.unit)
        color: VelariTheme.text
        font: VelariQuestionType.heading
        wrapMode: Text.Wrap
    }
    QuizField {
        objectName: "value"
        width: parent.width
        title: "Richtiger Wert"
        numeric: true
        text: root.value
        onEdited: text => root.valueEdited(text)
    }
    QuizToleranceSlider {
        width: parent.width
        value: root.tolerance
        to: root.score ? 900 : 100
        step: root.score ? 5 : 1
        divisor: root.score ? 100 : 1
        unit: QuizEstimates.absoluteUnit(root.unit)
        onMoved: value => root.toleranceMoved(value)
    }
    VelariText {
        objectName: "problem"
        width: parent.width
        visible: text !== ""
        text: root.problem
        color: VelariTheme.danger
        font: VelariQuestionType.caption
        wrapMode: Text.Wrap
    }
    QuizDisclosure {
        width: parent.width
        visible: root.value !== "" && root.problem === ""
        text: "Schätzung testen"

        QuizReplyTest {
            width: parent.width
            y: VelariGap.inlineGap
            question: root.question
            numeric: true
            accepts: reply => QuizEstimates.absoluteAccepts(root.unit, root.value, root.tolerance, reply)
        }
    }
}
