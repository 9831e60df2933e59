import QtQuick
import QtQuick.Layouts
import QtQuick.Templates as T
import Tavvel
import VelariUI

// Changes the time to answer a question. What is typed counts once it is a time, and also when the panel is left.
VelariPopover {
    id: root

    required property QuestionController question

    readonly property int value: QuizTimes.read(input.text) // 0 while it is no time
    property int saved // what the question had when it was last shown or set here

    function set(seconds: int): void {
        if (input.activeFocus) // what was typed is over; Return still closes the panel
            done.forceActiveFocus(Qt.MouseFocusReason)
        question.seconds = saved = seconds
        input.text = seconds
    }
    function commit(): void {
        if (value > 0)
            close()
    }

    width: VelariSize.timePanel
    padding: VelariInset.section
    closePolicy: T.Popup.CloseOnEscape | T.Popup.CloseOnPressOutsideParent // its button closes it by itself
    onAboutToShow: {
        input.text = saved = question.seconds
        input.selectAll()
    }
    onAboutToHide: {
        if (value > 0 && value !== saved) // another author may have changed it meanwhile
            question.seconds = value
    }

    component Step: VelariActionStyle {
        property int by
        readonly property int next: QuizTimes.adjusted(input.text, by)

        Layout.minimumWidth: VelariSize.timeButton
        Layout.minimumHeight: VelariSize.timeButton
        text: (by < 0 ? "−" : "+") + Math.abs(by) + " s"
        enabled: next > 0
        onClicked: root.set(next)
    }

    component Note: VelariText {
        width: parent.width
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap
    }

    Column {
        spacing: VelariGap.group
        Velari.questionSurface: true

        RowLayout {
            width: parent.width

            VelariLabel {
                Layout.fillWidth: true
                text: "Antwortzeit"
                symbol: "timer"
                font: VelariQuestionType.heading
            }
            VelariActionStyle {
                id: done

                objectName: "done"
                Layout.minimumHeight: VelariSize.timeButton
                text: "Fertig"
                enabled: root.value > 0
                onClicked: root.commit()
            }
        }
        RowLayout {
            width: parent.width
            spacing: VelariGap.regular

            Step {
                by: -5
            }
            VelariTextField {
                id: input

                objectName: "seconds"
                Layout.fillWidth: true
                Layout.minimumHeight: VelariSize.timeButton
                focus: true
                placeholderText: "Sekunden"
                font: VelariTypography.sectionMetric
                horizontalAlignment: TextInput.AlignHCenter
                onAccepted: root.commit()
            }
            Step {
                by: 5
            }
        }
        Item { // as high as the longer one, so that nothing below it moves while a time is typed
            width: parent.width
            height: Math.max(forms.height, limits.height)

            Note {
                id: forms

                visible: root.value > 0
                text: "Sekunden oder Min:Sek, z.\u00a0B.\u00a090 oder 1:30"
                color: VelariTheme.muted
            }
            Note {
                id: limits

                visible: root.value === 0
                text: "5 bis 3.600 Sekunden eingeben."
                color: VelariTheme.danger
            }
        }
        GridLayout {
            width: parent.width
            columns: 3

            Repeater {
                model: [15, 30, 45, 60, 90, 120]

                VelariActionStyle {
                    id: preset

                    required property int modelData
                    readonly property bool chosen: root.value === modelData

                    objectName: "preset"
                    Layout.fillWidth: true
                    Layout.preferredWidth: 1
                    Layout.minimumHeight: VelariSize.timeButton
                    text: modelData + " s"
                    checkable: true
                    checked: chosen
                    onClicked: root.set(modelData)

                    background: VelariWell {
                        focused: preset.chosen
                    }
                }
            }
        }
    }
}
