import QtQuick
import VelariUI

// A translucent Rectangle for large surfaces that lie over others.
//
// Without a graphics card Qt spreads such a colour over several threads as soon as it is about a hundred pixels high, and
// waking them takes longer than the work. So there it is drawn in bands that are lower.
Item {
    id: root

    property color color
    property real radius: VelariTheme.radius
    property color line // at its edge
    property real lineWidth: VelariStroke.focus
    property bool upwards: false // draws the lowest band first, while the processor still has those pixels at hand
    property int bands: Math.max(1, Math.ceil(height / 88)) // a fixed number spares making them while its height changes

    readonly property bool painted: GraphicsInfo.api === GraphicsInfo.Software
    readonly property int step: 4 * Math.ceil(height / bands / 4) // whole pixels also at 125 %, or two bands would overlap

    Repeater {
        model: root.painted ? root.bands : 1

        Item {
            id: band

            required property int index
            readonly property int row: root.upwards && root.painted ? root.bands - 1 - index : index

            // The outer edges aren't cut, wherever they lie between two pixels.
            x: -1
            y: row > 0 ? row * root.step : -1
            width: root.width + 2
            height: root.step + (row > 0 ? 0 : 1) + (row < root.bands - 1 ? 0 : 1)
            clip: root.painted

            Rectangle {
                x: 1
                y: -band.y
                width: root.width
                height: root.height
                radius: band.y < root.radius || band.y + band.height > root.height - root.radius ? root.radius : 0
                color: root.color
                border.width: root.lineWidth
                border.color: root.line
            }
        }
    }
}
