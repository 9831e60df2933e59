import QtQuick
import VelariUI

// Says what a control is for when the pointer rests on it. Once it is pressed, the help stays away until the pointer
// comes again: it would cover what the control has opened.
Loader {
    id: root

    required property Item control // whose `hovered` it follows
    property string text // none shows nothing
    property bool beside: false // to the right of the control instead of below it

    readonly property bool pressed: control.pressed ?? false
    readonly property bool hovered: control.hovered
    property bool used: false

    onPressedChanged: used = used || pressed
    onHoveredChanged: used = used && hovered

    active: hovered && !used && text !== ""
    sourceComponent: VelariToolTip {
        parent: root.control
        x: root.beside ? parent.width + VelariGap.group : Math.round((parent.width - implicitWidth) / 2)
        y: root.beside ? Math.round((parent.height - height) / 2) : parent.height + VelariGap.compact
        text: root.text
        visible: true
    }
}
