import QtQuick
import QtQuick.Templates as T
import VelariUI

// A panel in the middle of the window, in front of which everything else waits.
VelariPopover {
    parent: T.Overlay.overlay
    x: parent ? Math.round((parent.width - width) / 2) : 0
    y: parent ? Math.round((parent.height - height) / 2) : 0
    padding: VelariInset.dialog
    modal: true
    closePolicy: T.Popup.CloseOnEscape

    T.Overlay.modal: Rectangle {
        color: Qt.rgba(0, 0, 0, 0.42)

        Behavior on opacity { // which the popup sets, and it goes with the sheet
            id: dimming

            VelariAnimation {
                motion: dimming.targetValue > 0 ? VelariMotion.navigate : VelariMotion.depart
            }
        }
    }
}
