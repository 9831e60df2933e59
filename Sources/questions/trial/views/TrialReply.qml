import QtQuick
import QtQuick.Templates as T
import Tavvel
import VelariUI

// Answers a question by choosing or typing, and gives the verdict.
Column {
    id: root

    required property QuestionTrialController trial

    readonly property Item focused: Window.activeFocusItem
    readonly property bool leaving: focused instanceof T.AbstractButton && !holds(focused) // a button that Return presses

    signal answered(Item check) // which is the button that has it judged
    signal judged(Item verdict) // which is in its place then

    function holds(item: Item): bool {
        while (item && item !== root)
            item = item.parent
        return item !== null
    }

    function tell(): void {
        forceLayout()
        judged(verdict)
    }

    spacing: VelariGap.section

    TrialAttempt {
        id: attempt

        trial: root.trial
        onCompleteChanged: {
            if (complete && !checked)
                root.answered(check)
        }
        onCheckedChanged: Qt.callLater(root.tell) // once the verdict is to be seen
    }

    component Line: VelariText {
        width: root.width
        visible: text !== ""
        color: VelariTheme.text
        font: VelariQuestionType.body
        wrapMode: Text.Wrap
    }

    Repeater {
        model: root.trial.context

        Line {
            required property string modelData

            text: modelData
        }
    }
    QuizAnswerGrid {
        width: parent.width
        visible: attempt.chooses
        columns: 2
        leastWidth: 40 + 12 * letters.averageCharacterWidth
        rowSpacing: VelariGap.control

        QuizAnswerRows {
            id: answers

            question: root.trial.question
        }
        FontMetrics {
            id: letters

            font: VelariQuestionType.detailLabel
        }
        Repeater {
            model: attempt.chooses ? answers : null

            QuizSelection {
                required property QuizAnswerController row
                required property int index

                objectName: "choice"
                focus: index === 0
                text: row.text
                tint: multiple ? VelariTheme.orchid : VelariTheme.sky
                multiple: root.trial.question.multiple
                selected: attempt.inputs.length > 0 && attempt.chosen(index)
                reviewed: attempt.checked
                enabled: !attempt.checked
                onClicked: attempt.choose(index)
            }
        }
    }
    Repeater {
        model: attempt.crossed ? attempt.fields.length : 0

        QuizCrossword {
            required property int index

            width: root.width
            enabled: !attempt.checked
            trial: root.trial
            entry: index
            clue: attempt.fields[index].title
            onAnswered: text => attempt.type(index, text)
        }
    }
    Repeater {
        id: fields

        model: attempt.crossed ? 0 : attempt.fields.length

        Column {
            id: field

            required property int index
            readonly property trialField details: attempt.fields[index]

            width: root.width
            spacing: VelariGap.compact

            Line {
                text: field.details.label
                font: VelariQuestionType.detail

                Accessible.ignored: true // the field says it
            }
            Item {
                width: parent.width
                height: input.implicitHeight

                QuizField {
                    id: input

                    objectName: "answer"
                    width: parent.width - (unit.text === "" ? 0 : unit.width + VelariGap.regular)
                    focus: field.index === 0
                    enabled: !attempt.checked
                    title: field.details.title
                    spoken: field.details.spoken
                    numeric: field.details.numeric
                    keepsTextVisible: attempt.checked
                    text: attempt.inputs[field.index] ?? ""
                    onEdited: text => attempt.type(field.index, text)
                    onSubmitted: attempt.check()
                }
                Text {
                    id: unit

                    anchors.right: parent.right
                    anchors.verticalCenter: parent.verticalCenter
                    text: field.details.unit
                    textFormat: Text.PlainText
                    color: VelariTheme.muted
                    font: VelariQuestionType.detail
                }
            }
            QuizDisclosure {
                width: parent.width
                visible: field.details.hint !== ""
                text: "Hinweis zu Schritt " + (field.index + 1)

                Line {
                    width: field.width
                    text: field.details.hint
                    font: VelariQuestionType.detail

                    VelariNews.text: text
                }
            }
        }
    }
    Loader {
        width: parent.width
        active: attempt.scaled
        visible: active
        focus: active
        enabled: !attempt.checked
        sourceComponent: QuizScaleInput {
            estimateScale: QuizScaleController {
                question: root.trial.question
            }
            answer: attempt.inputs
            onTyped: (end, text) => attempt.type(end, text)
            onSubmitted: attempt.check()
        }
    }
    Line {
        objectName: "inputProblem"
        text: attempt.problem
        color: VelariTheme.danger
        font: VelariQuestionType.caption

        VelariNews.text: text
    }

    VelariActionStyle {
        id: check

        objectName: "check"
        visible: !attempt.checked
        text: "Antwort prüfen"
        symbol: "checkmark.circle"
        enabled: attempt.complete
        shortcut: root.leaving ? "" : "Return"
        onClicked: attempt.check()
    }
    VelariLabel {
        id: verdict

        objectName: "verdict"
        width: parent.width
        height: Math.max(implicitHeight, check.height) // nothing moves when it takes the button's place
        visible: attempt.checked
        opacity: attempt.checked ? 1 : 0
        text: attempt.correct ? "Richtig" : "Noch nicht richtig"
        symbol: attempt.correct ? "checkmark.circle.fill" : "xmark.circle"
        color: attempt.correct ? VelariTheme.success : VelariTheme.danger
        font: VelariQuestionType.heading

        VelariNews.text: root.trial.spokenVerdict(text, attempt.correct)
        Accessible.role: Accessible.StaticText
        Accessible.name: text

        Behavior on opacity {
            VelariAnimation {
                motion: VelariMotion.contentChange
            }
        }
    }
    Line {
        visible: attempt.checked && text !== ""
        text: attempt.explanation
    }
    TextEdit { // its text can be copied
        width: parent.width
        visible: attempt.checked && text !== ""
        text: attempt.answerSource
        textFormat: TextEdit.PlainText
        color: VelariTheme.text
        selectionColor: VelariTheme.action
        selectedTextColor: VelariTheme.base
        font: VelariQuestionType.detail
        readOnly: true
        selectByMouse: true
        wrapMode: TextEdit.Wrap

        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }
}
