import QtQuick
import QtQuick.Templates as T
import VelariUI

// A month from which the person chooses a day, by pointer or with the arrow keys. It shows `value` and asks its owner to
// change it; the time of day stays.
Column {
    id: root

    property date value // the chosen moment
    property date shown: value // any day of the month that is seen

    signal picked(date newValue) // another day was chosen; comes with every step of the keys
    signal done // the person has found the day

    readonly property real cell: Math.round(2.3 * VelariTypography.body.pixelSize)

    function browse(months: int) {
        shown = Days.later(shown, 0, months)
    }
    function step(days: int, months: int) {
        const day = Days.later(value, days, months)
        picked(day)
        Surroundings.announce(Days.text(day))
    }

    spacing: VelariGap.regular
    onValueChanged: shown = value

    component Arrow: VelariPlainButton {
        width: root.cell
        height: root.cell
        iconOnly: true
        help: ""
        ink: VelariTheme.action
    }

    Item {
        width: parent.width
        height: root.cell

        Arrow {
            objectName: "monthBefore"
            text: "Voriger Monat"
            symbol: "chevron.left"
            onClicked: root.browse(-1)
        }
        Text {
            objectName: "month"
            anchors.centerIn: parent
            text: grid.title
            color: VelariTheme.text
            font: VelariTypography.heading
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        Arrow {
            objectName: "monthAfter"
            anchors.right: parent.right
            text: "Nächster Monat"
            symbol: "chevron.right"
            onClicked: root.browse(1)
        }
    }
    T.AbstractDayOfWeekRow {
        id: weekdays

        width: 7 * root.cell
        height: contentItem.implicitHeight
        locale: grid.locale
        contentItem: Row {
            Repeater {
                model: weekdays.source

                Text {
                    required property string shortName

                    width: root.cell
                    text: shortName
                    color: VelariTheme.muted
                    font: VelariTypography.caption
                    horizontalAlignment: Text.AlignHCenter
                }
            }
        }
    }
    Item { // a control of QtQuick.Templates would have no role for screen readers
        id: days

        readonly property bool visualFocus: activeFocus

        objectName: "days"
        width: 7 * root.cell
        height: 6 * root.cell
        focus: true
        activeFocusOnTab: true

        Keys.onLeftPressed: root.step(-1, 0)
        Keys.onRightPressed: root.step(1, 0)
        Keys.onUpPressed: root.step(-7, 0)
        Keys.onDownPressed: root.step(7, 0)
        Keys.onReturnPressed: root.done()
        Keys.onEnterPressed: root.done()
        Keys.onSpacePressed: root.done()
        Keys.onPressed: event => {
            event.accepted = event.key === Qt.Key_PageUp || event.key === Qt.Key_PageDown
            if (event.accepted)
                root.step(0, event.key === Qt.Key_PageUp ? -1 : 1)
        }

        Accessible.role: Accessible.Table
        Accessible.name: "Tag: " + Days.text(root.value)
        Accessible.focusable: true

        T.AbstractMonthGrid {
            id: grid

            anchors.fill: parent
            locale: Qt.locale("de_DE") // as all that the studio says
            year: root.shown.getFullYear()
            month: root.shown.getMonth()
            contentItem: Grid {
                columns: 7

                Repeater {
                    model: grid.source

                    Day {}
                }
            }
        }
        VelariFocusRing {
            control: days
        }
    }

    component Day: MouseArea {
        id: cell

        required property int year
        required property int month
        required property int day

        // From the chosen moment, whose time it keeps.
        readonly property date moment: Days.on(root.value, year, month, day)
        readonly property bool chosen: moment.getTime() === root.value.getTime()
        readonly property bool today: Days.text(moment) === Days.text(Days.now())

        objectName: "day " + (month + 1) + "-" + day
        width: root.cell
        height: root.cell
        hoverEnabled: true
        opacity: month === root.shown.getMonth() ? 1 : 0.45
        onClicked: {
            root.picked(moment)
            root.done()
        }

        Accessible.role: Accessible.Button
        Accessible.name: Days.text(moment)
        Accessible.onPressAction: clicked(null)

        VelariPlate {
            anchors.fill: parent
            anchors.margins: 1
            radius: VelariRadius.icon
            color: cell.chosen ? VelariTheme.action : Qt.alpha(VelariTheme.action, cell.containsMouse ? 0.16 : 0)
            lineWidth: cell.today ? VelariStroke.outline : 0
            line: VelariTheme.action
        }
        Text {
            anchors.centerIn: parent
            text: cell.day
            color: cell.chosen ? VelariTheme.base : VelariTheme.text
            font: VelariTypography.numericInput
        }
    }
}
