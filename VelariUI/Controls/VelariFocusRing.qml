import QtQuick
import VelariUI

// Shows around a control that the keyboard is on it.
Rectangle {
    required property Item control // the control that it surrounds
    property real controlRadius: VelariRadius.icon // of the control's own corners

    anchors.fill: control
    anchors.margins: -VelariInset.focusOutset
    radius: controlRadius + VelariInset.focusOutset
    visible: control.visualFocus
    color: "transparent"
    border.width: VelariStroke.focus
    border.color: VelariTheme.action
}
