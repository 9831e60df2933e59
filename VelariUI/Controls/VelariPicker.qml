import QtQuick
import VelariUI

// A button that shows the chosen value and opens a menu of all. It leaves choosing to its owner, as VelariTabBar does.
VelariMenuButton {
    id: control

    property var values: [] // all on offer, each different
    property var selected // the chosen value
    property var title: value => String(value) // the text of a value
    property var valueSymbol: value => "" // the symbol of a value, if any
    property string label // what is chosen here, for people who hear it

    signal select(var value) // another value was chosen

    function openMenu() {
        menu.active = true
        menu.item.open()
    }

    text: title(selected)
    symbol: valueSymbol(selected)
    onClicked: openMenu()
    Keys.onDownPressed: openMenu()

    Accessible.name: label ? label + ", " + text : text

    Loader {
        id: menu

        active: false
        sourceComponent: VelariLongMenu {
            parent: control
            title: control.label
            things: control.values
            entry: VelariMenuItem {
                required property var thing

                text: control.title(thing)
                symbol: control.valueSymbol(thing)
                checkable: true
                checked: thing === control.selected
                onTriggered: {
                    if (thing !== control.selected)
                        control.select(thing)
                }
            }
        }
    }
}
