import QtQuick
import VelariUI

// Says what a control is for when the pointer rests on it.
Loader {
    id: root

    required property Item control // whose `hovered` it follows
    property string text // none shows nothing
    property bool beside: false // to the right of the control instead of below it

    active: control.hovered && text !== ""
    sourceComponent: VelariToolTip {
        parent: root.control
        x: root.beside ? parent.width + VelariGap.group / zoom : Math.round((parent.width - implicitWidth / zoom) / 2)
        y: root.beside ? Math.round((parent.height - height / zoom) / 2) : parent.height + VelariGap.compact / zoom
        text: root.text
        visible: true
    }
}
