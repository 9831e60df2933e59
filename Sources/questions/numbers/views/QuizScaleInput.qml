import QtQuick
import Tavvel
import VelariUI

// Answers on a scale: a number or the two ends of an interval, with sliders or by typing.
Column {
    id: root

    required property QuizScaleController estimateScale
    required property var answer // the texts of both ends; see QuizScaleController

    signal typed(int end, string text)
    signal submitted

    spacing: VelariGap.row

    component Note: VelariText {
        width: root.width
        visible: text !== ""
        font: VelariQuestionType.caption
        wrapMode: Text.Wrap
    }
    component End: Column {
        id: end

        required property string title
        property int place: 0

        readonly property real value: root.estimateScale.valid ? root.estimateScale.position(root.answer, place) : 0

        width: root.width
        spacing: VelariGap.tight

        VelariNumericValue {
            id: readout

            value: end.value
            text: end.title + ": " + Numbers.precise(end.value) + " " + root.estimateScale.unit
            font: VelariQuestionType.detail
        }
        VelariSlider {
            objectName: "end"
            width: parent.width
            focus: root.estimateScale.slider && end.place === 0
            value: end.value
            from: root.estimateScale.lower
            to: root.estimateScale.upper
            step: root.estimateScale.step
            onEditingChanged: editing => { // who takes it and leaves it there has answered, too
                if (editing && root.answer[end.place] === "")
                    root.typed(end.place, root.estimateScale.typed(end.value))
            }
            onMoved: newValue => root.typed(end.place, root.estimateScale.typed(newValue))

            Accessible.name: end.title
            Accessible.description: readout.text
        }
    }

    Column {
        width: parent.width
        visible: root.estimateScale.slider
        spacing: root.spacing

        End {
            title: root.estimateScale.interval ? "Von" : "Tipp"
        }
        End {
            visible: root.estimateScale.interval
            title: "Bis"
            place: 1
        }
        Note {
            visible: root.estimateScale.interval && (root.answer[0] === "" || root.answer[1] === "")
            text: "Stelle beide Grenzen ein."
            color: VelariTheme.muted
        }
    }
    Item {
        width: parent.width
        height: fields.height
        visible: !root.estimateScale.slider

        QuizColumns {
            id: fields

            readonly property real field: root.estimateScale.interval ? column : width

            function spoken(title: string): string {
                return [title, unit.text].filter(Boolean).join(", ")
            }

            width: unit.x - VelariGap.regular

            QuizField {
                objectName: "answer"
                width: fields.field
                focus: !root.estimateScale.slider
                title: root.estimateScale.interval ? "Von" : "Deine Schätzung"
                spoken: fields.spoken(title)
                numeric: true
                keepsTextVisible: true // beside the verdict
                text: root.answer[0]
                onEdited: text => root.typed(0, text)
                onSubmitted: root.submitted()
            }
            QuizField {
                objectName: "answer"
                width: fields.field
                visible: root.estimateScale.interval
                title: "Bis"
                spoken: fields.spoken(title)
                numeric: true
                keepsTextVisible: true
                text: root.answer[1]
                onEdited: text => root.typed(1, text)
                onSubmitted: root.submitted()
            }
        }
        Text {
            id: unit

            x: parent.width - width
            anchors.verticalCenter: parent.verticalCenter
            text: root.estimateScale.unit
            textFormat: Text.PlainText
            color: VelariTheme.muted
            font: VelariQuestionType.detail
        }
    }
    Note {
        objectName: "scaleProblem"
        text: root.estimateScale.valid ? root.estimateScale.problem(root.answer) : ""
        color: VelariTheme.danger

        VelariNews.text: text
    }
}
