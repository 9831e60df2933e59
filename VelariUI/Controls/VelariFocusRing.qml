import QtQuick
import VelariUI

// Shows around a control that the keyboard is on it.
Rectangle {
    id: root

    required property Item control // the control that it surrounds
    property real controlRadius: VelariRadius.icon // of the control's own corners
    property color ink: VelariTheme.action

    property bool byKeys: false // what closes above the control gives the keyboard back, and the ring with it

    anchors.fill: control
    anchors.margins: -VelariInset.focusOutset
    radius: controlRadius + VelariInset.focusOutset
    visible: control.visualFocus || byKeys && control.activeFocus
    color: "transparent"
    border.width: VelariStroke.focus
    border.color: ink

    Connections {
        target: root.control

        function onActiveFocusChanged() {
            const back = [Qt.PopupFocusReason, Qt.ActiveWindowFocusReason, Qt.OtherFocusReason].includes(root.control.focusReason)
            if (root.control.activeFocus && !back)
                root.byKeys = root.control.visualFocus
        }
    }
}
