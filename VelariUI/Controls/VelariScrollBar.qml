import QtQuick
import QtQuick.Templates as T
import VelariUI

// The scroll bar of any Flickable or ListView: `ScrollBar.vertical: VelariScrollBar {}`.
T.ScrollBar {
    id: control

    property color ink: VelariTheme.text // clear on what lies below

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: implicitContentHeight + topPadding + bottomPadding
    z: 1 // above what scrolls
    padding: 2
    minimumSize: Math.min(28 / Math.max(width, height, 1), 1) // the hand can still take it
    visible: policy !== T.ScrollBar.AlwaysOff && size < 1

    contentItem: VelariPlate {
        implicitWidth: 6
        implicitHeight: 6
        radius: 3
        color: Qt.alpha(control.ink, control.pressed ? 0.5 : control.hovered ? 0.4 : 0.24)
    }
}
