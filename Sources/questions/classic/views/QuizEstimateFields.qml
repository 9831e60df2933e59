import QtQuick
import Tavvel
import VelariUI

// A number to be estimated: its value and unit, and how far a guess may be off.
Column {
    id: root

    required property QuizEstimateController estimate
    property bool distance: false
    property bool showReplyTest: false

    property int increment: 1 // of the wheel

    readonly property real menu: Math.max(VelariSize.estimateField, unit.implicitWidth)

    readonly property bool tolerable: estimate.tolerance >= 0 && estimate.tolerance <= 100
    readonly property var written: [estimate.number, estimate.unit, estimate.tolerance] // what the functions below look at
    readonly property bool valid: written && estimate.valid(distance)
    readonly property string problem: written ? estimate.problem(distance) : ""

    spacing: VelariGap.row

    Item {
        width: parent.width
        height: Math.max(value.implicitHeight, unit.height)

        QuizField {
            id: value

            objectName: "value"
            width: parent.width - root.menu - VelariGap.regular
            height: parent.height
            title: root.distance ? "Richtige Entfernung" : "Richtiger Wert"
            numeric: true
            target: root.estimate
            property: "value"
        }
        QuizMenu {
            id: unit

            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            width: root.menu
            label: "Einheit"
            values: QuizEstimates.units(root.distance)
            selected: root.estimate.unit
            title: unit => QuizEstimates.unitName(unit)
            onSelect: unit => root.estimate.unit = unit
        }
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
    Item {
        width: parent.width
        height: VelariSize.estimateRow

        QuizValueWheel {
            objectName: "wheel"
            width: parent.width - root.menu - VelariGap.regular
            number: root.estimate.number
            step: root.increment
            positiveOnly: root.distance
            onTurned: text => root.estimate.value = text
        }
        QuizMenu {
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            width: root.menu
            label: "Schrittweite"
            values: [1, 10, 100, 1000]
            selected: root.increment
            title: step => "×" + step
            onSelect: step => root.increment = step
        }
    }
    QuizAction {
        visible: !root.tolerable
        text: "Toleranz auf 10 % zurücksetzen"
        onClicked: root.estimate.tolerance = 10
    }
    QuizToleranceSlider {
        width: parent.width
        visible: root.tolerable
        value: root.estimate.tolerance
        onMoved: value => root.estimate.tolerance = value
    }
    QuizDisclosure {
        objectName: "accepted"
        width: parent.width
        visible: root.showReplyTest && root.valid
        text: "Antwort prüfen · " + (root.written && root.valid ? root.estimate.accepted() : "")

        QuizReplyTest {
            width: parent.width
            y: VelariGap.inlineGap
            question: root.estimate.question
            numeric: true
            accepts: reply => root.estimate.accepts(reply, root.distance)
        }
    }
}
