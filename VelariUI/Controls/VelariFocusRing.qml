import QtQuick
import QtQuick.Templates as T
import VelariUI

// Shows around a control that the keyboard is on it.
VelariPlate {
    id: root

    required property Item control // the control that it surrounds
    property real controlRadius: VelariRadius.icon // of the control's own corners
    property color ink: VelariTheme.action

    property bool byKeys: false // the keyboard came to the control while somebody used the keys

    function follow() {
        byKeys = LastInput.byKeys() && control.activeFocus // asked first, it knows of the first key too
    }

    anchors.fill: control
    anchors.margins: -VelariInset.focusOutset
    radius: controlRadius + VelariInset.focusOutset
    // A click that takes a button or a row away leads the keyboard on to the next, as the Tab key would. Nobody has asked to see
    // that. A wheel or a stepper that was clicked is another thing: it waits for the arrow keys.
    visible: byKeys || control.visualFocus === true && !(control instanceof T.Control)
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
