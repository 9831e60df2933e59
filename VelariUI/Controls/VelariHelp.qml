import QtQuick
import VelariUI

// Says what a control is for when the pointer rests on it.
Loader {
    id: root

    required property Item control // whose `hovered` it follows
    property string text // none shows nothing

    active: control.hovered && text !== ""
    sourceComponent: VelariToolTip {
        parent: root.control
        text: root.text
        visible: true
    }
}
