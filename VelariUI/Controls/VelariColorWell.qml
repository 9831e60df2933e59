import QtQuick
import QtQuick.Dialogs
import VelariUI

// Shows a colour and lets the person pick another in the desktop's colour dialog.
VelariPlainButton {
    id: control

    property color value // the colour it shows

    signal picked(color newValue) // the person chose another colour

    radius: VelariRadius.compact
    onClicked: dialog.active = true

    contentItem: Item {}
    background: Rectangle {
        implicitWidth: 44
        implicitHeight: 24
        radius: control.radius
        color: control.value
        border.width: VelariStroke.outline
        border.color: Qt.alpha(VelariTheme.text, control.hovered ? 0.6 : 0.35)
    }

    Loader {
        id: dialog

        active: false
        sourceComponent: ColorDialog {
            selectedColor: control.value
            onAccepted: {
                control.picked(selectedColor)
                dialog.active = false
            }
            onRejected: dialog.active = false
            Component.onCompleted: open()
        }
    }
}
