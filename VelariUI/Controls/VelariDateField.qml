import QtQuick
import VelariUI

// A day and a time of day. It shows `value` and asks its owner to change it, as VelariStepper does:
//     VelariDateField { text: "Termin"; value: draft.begin; onPicked: newValue => draft.begin = newValue }
// The day is chosen in a calendar. The time is typed, or turned by the arrow keys.
VelariActionRow {
    id: root

    property string text // what happens then, for people who hear it
    property date value // the moment

    signal picked(date newValue) // the person chose another moment; comes with every key

    spacing: VelariGap.compact
    lineSpacing: VelariGap.compact

    VelariPlainButton {
        id: day

        objectName: "day"
        text: Days.text(root.value)
        symbol: "calendar"
        font: VelariTypography.numericInput
        radius: VelariRadius.well
        horizontalPadding: VelariInset.field
        verticalPadding: VelariInset.icon
        opacity: enabled ? 1 : 0.45
        onClicked: {
            calendar.active = true
            calendar.item.open()
        }
        Keys.onDownPressed: clicked()

        Accessible.name: root.text + ", " + text

        background: VelariWell {}

        Loader {
            id: calendar

            active: false
            sourceComponent: VelariPopover {
                id: panel

                parent: day

                VelariCalendar {
                    value: root.value
                    onPicked: newValue => root.picked(newValue)
                    onDone: panel.close()
                }
            }
        }
    }
    VelariTextField {
        id: time

        property bool typing: false // what stands there is the person's, until they are through with it

        function show() {
            const cursor = cursorPosition
            text = Days.time(root.value)
            cursorPosition = cursor
        }
        // Like the hands of a clock: that of the hours when the cursor is on them.
        function turn(steps: int) {
            typing = false
            const onHours = cursorPosition <= text.indexOf(":")
            root.picked(Days.turned(root.value, steps * (onHours ? 60 : 5)))
        }

        objectName: "time"
        width: Math.ceil(widest.advanceWidth) + leftPadding + rightPadding + 2 // with room for the cursor
        font: VelariTypography.numericInput
        onTextEdited: {
            typing = true
            const moment = Days.at(root.value, text)
            if (!isNaN(moment))
                root.picked(moment)
        }
        onEditingFinished: {
            typing = false
            show()
        }
        Component.onCompleted: show()
        Keys.onUpPressed: turn(1)
        Keys.onDownPressed: turn(-1)

        Accessible.name: root.text + ", Uhrzeit"

        TextMetrics {
            id: widest

            font: time.font
            text: "00:00"
        }
        Connections {
            target: root

            function onValueChanged() {
                if (!time.typing)
                    time.show()
            }
        }
    }
}
