import QtQuick
import VelariUI

// Shows a colour and lets the person pick another. Its text is spoken, not shown.
VelariPlainButton {
    id: control

    property color value // the colour it shows

    signal picked(color newValue) // the person chose another colour; comes with every step of a drag

    radius: VelariRadius.compact
    opacity: enabled ? 1 : 0.45
    onClicked: {
        panel.active = true
        panel.item.open()
    }

    Accessible.description: String(value).toUpperCase()

    contentItem: Item {}
    background: VelariPlate {
        implicitWidth: 44
        implicitHeight: 24
        radius: control.radius
        color: control.value
        line: Qt.alpha(VelariTheme.text, control.hovered ? 0.6 : 0.35)
    }

    Loader {
        id: panel

        active: false
        sourceComponent: VelariPopover {
            parent: control

            VelariColorPicker {
                value: control.value
                onPicked: newValue => control.picked(newValue)
            }
        }
    }
}
