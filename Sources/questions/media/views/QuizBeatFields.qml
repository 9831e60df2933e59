import QtQuick
import Tavvel
import VelariUI

// How many beats a clip has, and by how many a count may be off.
Column {
    id: root

    required property QuestionController question

    property int reply: 4 // a count to try

    spacing: VelariGap.row

    component Count: Row {
        id: count

        property string title
        property int value
        property int from: 0

        signal moved(int value)

        spacing: VelariGap.compact

        Text {
            anchors.verticalCenter: parent.verticalCenter
            text: count.title
            color: VelariTheme.text
            font: VelariQuestionType.detail
        }
        QuizNumberField {
            id: number

            anchors.verticalCenter: parent.verticalCenter
            objectName: count.title
            value: count.value
            from: count.from
            onMoved: newValue => count.moved(newValue)

            Accessible.name: count.title
        }
        QuizStepper {
            title: count.title
            showsText: false
            value: number.typed // a click leaves the keyboard in the field, and goes on from what stands there
            from: count.from
            to: 100000
            onMoved: newValue => {
                number.finish()
                count.moved(newValue)
            }
        }
    }

    QuizClipController {
        id: edited

        question: root.question
    }
    QuizBeatSuggestion {
        width: parent.width
        visible: edited.hasSource
        source: edited.source
        start: edited.start
        length: edited.length
        onAccepted: beats => edited.beats = beats
    }
    QuizAction {
        objectName: "repairBeats"
        visible: !edited.validBeats
        text: "Beat-Zahl und Toleranz korrigieren"
        onClicked: edited.repairBeats()
    }
    Column {
        width: parent.width
        visible: edited.validBeats
        spacing: root.spacing

        Count {
            title: "Beats"
            value: edited.beats
            from: 1
            onMoved: value => edited.beats = value
        }
        QuizToleranceSlider {
            width: parent.width
            value: edited.tolerance
            to: Math.max(edited.beats, 1)
            unit: "Beats"
            precise: true
            onMoved: value => edited.tolerance = value
        }
        QuizDisclosure {
            width: parent.width
            text: "Antwort testen"

            Row {
                spacing: VelariGap.group

                Count {
                    title: "Gezählt"
                    value: root.reply
                    onMoved: value => root.reply = value
                }
                VelariText {
                    readonly property bool matches: edited.beats, edited.tolerance, edited.acceptsBeats(String(root.reply))

                    objectName: "beatVerdict"
                    anchors.verticalCenter: parent.verticalCenter
                    text: matches ? "Richtig" : "Falsch"
                    color: matches ? VelariTheme.success : VelariTheme.danger
                    font: VelariQuestionType.detailLabel
                }
            }
        }
    }
}
