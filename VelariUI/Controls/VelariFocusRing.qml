import QtQuick
import VelariUI

// Shows around a control that the keyboard is on it.
VelariPlate {
    id: root

    required property Item control // the control that it surrounds
    property real controlRadius: VelariRadius.icon // of the control's own corners
    property color ink: VelariTheme.action

    property bool byKeys: false // the keyboard came by itself to somebody who uses it

    function follow() {
        if (control.activeFocus)
            byKeys = LastInput.byKeys()
    }

    anchors.fill: control
    anchors.margins: -VelariInset.focusOutset
    radius: controlRadius + VelariInset.focusOutset
    visible: control.visualFocus || byKeys && control.activeFocus
    color: "transparent"
    line: ink
    lineWidth: VelariStroke.focus

    Component.onCompleted: follow()

    Connections {
        target: root.control

        function onActiveFocusChanged() {
            root.follow()
        }
    }
}
