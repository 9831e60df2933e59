import QtQuick
import QtQuick.Templates as T
import Tavvel
import VelariUI

// Lies behind things on the paper of the entry that belong to an activity: a light tint of its colour.
VelariPlate {
    property color accent
    property T.AbstractButton control: null // that answers the pointer

    readonly property real light: control?.down ? 0.7 : control?.hovered ? 0.76 : 0.82

    radius: VelariTheme.radius
    color: Qt.tint(accent, Qt.alpha(EntryInk.paper, light))
}
