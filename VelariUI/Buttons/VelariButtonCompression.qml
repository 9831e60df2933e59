import QtQuick

// Shrinks an item a little towards its centre, as a transform of it.
Scale {
    id: root

    required property Item target // the item that this transforms
    property real amount: 0 // from 0, at rest, to 1, fully pressed

    readonly property real longerSide: target.width >= 1 ? Math.max(target.width, target.height) : target.height
    readonly property real shrink: amount * (longerSide >= 1 ? Math.min(6 / longerSide, 0.06) : 0.06)

    origin.x: target.width / 2
    origin.y: target.height / 2
    xScale: 1 - shrink
    yScale: 1 - shrink
}
