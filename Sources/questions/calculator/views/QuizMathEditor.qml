import QtQuick
import Tavvel
import VelariUI

// A calculation: how it is answered, its solution, and a way to try both.
QuizEditor {
    id: root

    property bool sound: true // of the safe that is tried

    readonly property bool single: math.mode === QuizMathMode.single

    QuizMathController {
        id: math

        question: root.question
    }
    component Problem: VelariText {
        objectName: "mathProblem"
        width: root.width
        visible: text !== ""
        text: math.problem
        color: VelariTheme.danger
        font: VelariQuestionType.caption
        wrapMode: Text.Wrap
    }

    VelariText {
        text: "Antwortformat"
        color: VelariTheme.text
        font: VelariQuestionType.detailLabel
    }
    QuizAnswerGrid {
        width: parent.width
        columns: 3
        leastWidth: 50 + 11 * letters.averageCharacterWidth
        rowSpacing: VelariGap.compact

        FontMetrics {
            id: letters

            font: VelariQuestionType.detailLabel
        }
        Repeater {
            model: QuizMathMode.all

            QuizSelection {
                required property int modelData

                objectName: "mode"
                text: QuizMathMode.title(modelData)
                tint: VelariTheme.inks[QuizMathMode.color(modelData)]
                selected: math.mode === modelData
                onClicked: math.mode = modelData
            }
        }
    }

    QuizChoiceFields {
        width: parent.width
        visible: root.single
        question: root.question
        compact: root.compact
    }
    QuizTryOut {
        width: parent.width
        visible: root.single && math.choices !== ""
        text: "Spielprobe"
        key: math.choices

        QuizMathChoice {
            question: root.question
        }
    }

    Column {
        width: parent.width
        visible: !root.single
        spacing: root.spacing

        QuizModePicker {
            objectName: "codeSource"
            width: parent.width
            visible: math.opens
            first: "Mathe"
            second: "Wissen"
            selection: math.knowledge
            onPicked: second => math.knowledge = second
        }
        QuizField {
            objectName: "code"
            width: parent.width
            visible: math.opens && math.knowledge
            title: "Zahlencode · 1–12 Ziffern"
            target: math
            property: "ownCode"
        }
        VelariSwitch {
            objectName: "automatic"
            width: parent.width
            visible: math.detected !== "" && !(math.opens && math.knowledge)
            text: "Erkanntes Ergebnis verwenden · " + math.detected
            font: VelariQuestionType.detail
            checked: math.automatic
            onToggled: math.automatic = checked
        }
        QuizField {
            objectName: "manual"
            width: parent.width
            visible: math.asksValue
            title: "Lösungswert"
            numeric: true
            target: math
            property: "manual"

            Text { // once a number stands where the title was
                x: VelariInset.field
                anchors.verticalCenter: parent.verticalCenter
                visible: math.manual !== ""
                text: parent.title
                color: VelariTheme.muted
                font: VelariQuestionType.detail
                Accessible.ignored: true
            }
        }
        Problem {}

        QuizToleranceSlider {
            width: parent.width
            visible: !math.opens && math.value !== ""
            value: math.tolerance
            onMoved: value => math.tolerance = value
        }
        QuizTryOut {
            width: parent.width
            visible: !math.opens && math.value !== ""
            text: "Spielprobe"
            key: math.mode + " " + math.task

            QuizMathReply {
                solution: math
            }
        }
        QuizTryOut {
            width: parent.width
            visible: math.opens && math.code !== ""
            text: "Spielprobe · " + QuizMathMode.title(math.mode)
            key: math.mode

            QuizMathOpening {
                solution: math
                sound: root.sound
                onSoundWanted: sound => root.sound = sound
            }
        }
    }
}
