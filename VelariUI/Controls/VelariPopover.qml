import QtQuick
import QtQuick.Templates as T
import VelariUI

// A panel that opens below the control it belongs to and goes away when the person turns to something else:
//     VelariActionStyle { id: button; onClicked: panel.open(); VelariPopover { id: panel; Column { … } } }
T.Popup {
    id: control

    default property alias content: control.contentItem // the one item that it shows

    x: parent ? Math.round((parent.width - width) / 2) : 0
    y: parent ? parent.height + VelariGap.regular : 0
    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: implicitContentHeight + topPadding + bottomPadding
    margins: VelariInset.panel
    padding: VelariInset.card
    focus: true
    closePolicy: T.Popup.CloseOnEscape | T.Popup.CloseOnPressOutside

    background: VelariPopupSurface {}
    enter: Transition {
        VelariAnimation {
            motion: VelariMotion.navigate
            property: "opacity"
            from: 0
            to: 1
        }
    }
    exit: Transition {
        VelariAnimation {
            motion: VelariMotion.depart
            property: "opacity"
            to: 0
        }
    }
}
