import QtQuick
import VelariUI

// The tinted ground of an opened note. It comes from the button that opened it.
VelariPlate {
    id: root

    required property Item from
    required property color tint

    property real progress: 0

    readonly property rect start: progress < 1 ? parent.mapFromItem(from, 0, 0, from.width, from.height) : Qt.rect(0, 0, 0, 0)

    function between(a: real, b: real): real {
        return a + (b - a) * progress
    }

    z: -1
    x: between(start.x, 0)
    y: between(start.y, 0)
    width: between(start.width, parent.width)
    height: between(start.height, parent.height)
    radius: VelariRadius.choice
    color: Qt.alpha(tint, 0.085)

    VelariAnimation on progress {
        motion: VelariMotion.detail
        from: 0
        to: 1
    }
}
