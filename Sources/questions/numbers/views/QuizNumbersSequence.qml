import QtQuick
import Tavvel
import VelariUI

// Values that players compare, each with the one before it.
QuizEditor {
    id: root

    readonly property bool incomplete: sequence.count < 2

    component Value: FocusScope {
        id: value

        required property QuizEstimateController estimate
        required property string title
        required property color tint

        implicitHeight: fields.height

        Column {
            id: fields

            width: parent.width
            spacing: VelariGap.compact

            Text {
                text: value.title
                color: value.tint
                font: VelariQuestionType.heading
            }
            QuizField {
                objectName: "valueName"
                width: parent.width
                focus: true
                title: "Name"
                spoken: value.title + " · Name"
                target: value.estimate
                property: "prompt"
            }
            QuizField {
                objectName: "value"
                width: parent.width
                title: "Wert"
                spoken: value.title + " · Wert"
                numeric: true
                target: value.estimate
                property: "value"
            }
        }
    }
    component Direction: VelariLabel {
        required property bool up

        text: sequence.direction === 0 ? up ? "Höher" : "Niedriger" : up ? "B ist höher" : "B ist niedriger"
        visible: sequence.direction === 0 || sequence.direction > 0 === up
        symbol: up ? "arrow.up.circle.fill" : "arrow.down.circle.fill"
        color: up ? VelariTheme.lagoon : VelariTheme.apricot
        font: VelariQuestionType.detailLabel
    }

    QuizComparisonRows {
        id: sequence

        question: root.question
    }
    QuestionReadiness {
        id: readiness

        question: root.question
    }
    QuizAction {
        objectName: "complete"
        visible: root.incomplete
        text: "Fehlende Vergleichsfelder ergänzen"
        symbol: "plus"
        onClicked: sequence.complete()
    }

    Item {
        width: parent.width
        height: unit.height
        visible: !root.incomplete

        Text {
            anchors.verticalCenter: parent.verticalCenter
            width: unit.x - VelariGap.regular
            text: "Einheit der Folge"
            color: VelariTheme.text
            font: VelariQuestionType.detailLabel
            elide: Text.ElideRight
        }
        QuizMenu {
            id: unit

            objectName: "unit"
            anchors.right: parent.right
            label: "Einheit der Folge"
            values: QuizEstimates.units(false)
            selected: sequence.unit
            title: unit => QuizEstimates.unitName(unit)
            onSelect: unit => sequence.unit = unit
        }
    }
    QuizColumns {
        id: pair

        width: parent.width
        visible: !root.incomplete

        Repeater {
            model: root.incomplete ? [] : [0, 1]

            Value {
                required property int modelData

                width: pair.column
                estimate: root.question.revision >= 0 ? sequence.at(modelData) : null // others may replace it
                title: modelData === 0 ? "A · Referenz" : "B · Vergleich"
                tint: modelData === 0 ? VelariTheme.sky : VelariTheme.apricot
            }
        }
    }
    Flow {
        width: parent.width
        visible: !root.incomplete
        spacing: VelariGap.regular

        Direction {
            up: true
        }
        Direction {
            up: false
        }
        VelariText {
            width: Math.min(VelariTextWidth.of(text, font), parent.width)
            text: "Nach jeder Runde wird B zur Referenz A."
            color: VelariTheme.muted
            font: VelariQuestionType.caption
            wrapMode: Text.Wrap
        }
    }
    VelariRowRepeater {
        id: rows

        last: add
        model: QuizComparisonRows {
            question: root.question
            from: 2
        }

        FocusScope {
            id: further

            required property QuizEstimateController row
            required property int index
            readonly property string name: "Eintrag " + (index + 3)
            readonly property alias first: prompt

            width: root.width
            height: Math.max(both.height, remove.height)

            QuizColumns {
                id: both

                width: remove.x - VelariGap.regular

                QuizField {
                    id: prompt

                    objectName: "valueName"
                    width: both.column
                    focus: true
                    title: "Nächster Name"
                    spoken: further.name + " · Name"
                    target: further.row
                    property: "prompt"
                }
                QuizField {
                    objectName: "value"
                    width: both.column
                    title: "Wert"
                    spoken: further.name + " · Wert"
                    numeric: true
                    target: further.row
                    property: "value"
                }
            }
            VelariActionStyle {
                id: remove

                objectName: "removeValue"
                x: parent.width - width
                anchors.verticalCenter: parent.verticalCenter
                text: "Eintrag entfernen"
                symbol: "minus.circle"
                iconOnly: true
                destructive: true
                onClicked: sequence.remove(further.row)

                Accessible.name: further.name + " entfernen"
                Accessible.description: further.row.prompt
            }
        }
    }
    VelariActionStyle {
        id: add

        objectName: "addValue"
        visible: !root.incomplete
        text: "Folge ergänzen"
        symbol: "plus"
        enabled: !sequence.full
        onClicked: {
            sequence.add()
            rows.itemAt(rows.count - 1).forceActiveFocus(Qt.TabFocusReason)
        }
    }
    QuizTryOut {
        width: parent.width
        visible: !root.incomplete
        text: "Folge ausprobieren · " + (sequence.count - 1) + " Vergleiche"
        help: problem || "Folge ausprobieren"
        problem: readiness.problem

        QuizNumbersRound {
            question: root.question
        }
    }
}
