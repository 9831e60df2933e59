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
        x: root.beside ? parent.width + VelariGap.group : Math.round((parent.width - implicitWidth) / 2)
        y: root.beside ? Math.round((parent.height - height) / 2) : parent.height + VelariGap.compact
        text: root.text
        visible: true
    }
}
