import QtQuick
import VelariUI
import Tavvel

// The open book that greets on the sign-in screen. Its pages turn once, and its ribbon sways. It only decorates.
Item {
    id: root

    property real seconds: 0 // since the screen began to appear
    property bool direct: false // all is simply there
    property bool compact: false // the plate lies on its side
    property real waveTime: 0 // seconds since the plate has left for the panel

    readonly property real duration: leaf.duration // until the book has opened
    readonly property real rise: StudioMotion.progress(seconds, 0.46, 0.66)
    readonly property real appear: StudioMotion.progress(seconds, 0.78, 0.66)
    readonly property bool gone: waveTime >= 0.15
    readonly property bool painted: seconds > 0 // not before the window is there, which would wait for it

    implicitHeight: Math.round(compact ? width * 760 / 900 : width * 900 / 760)

    Item {
        id: plate

        width: root.compact ? root.height : root.width // before it is turned
        height: root.compact ? root.width : root.height
        visible: !root.gone
        opacity: root.rise
        transform: [
            Scale {
                readonly property real along: 0.94 + 0.06 * root.rise
                readonly property real across: 0.68 + 0.32 * root.rise

                origin.y: plate.height / 2
                xScale: root.compact ? across : along
                yScale: root.compact ? along : across
            },
            Rotation {
                angle: root.compact ? 90 : 0
            },
            Translate {
                x: root.compact ? root.width : 0
            }
        ]

        BookLayer {
            part: BookLayer.Plate
            lying: root.compact
            unit: root.painted ? plate.width / 760 : 0
        }
    }
    Item {
        anchors.horizontalCenter: parent.horizontalCenter
        width: Math.min(root.width, Math.round(root.height * 760 / 900))
        height: root.height
        visible: !root.gone
        opacity: root.appear * (1 - StudioMotion.progress(root.waveTime, 0, 0.15))
        scale: 0.9 + 0.1 * root.appear
        transform: Translate {
            y: (1 - root.appear) * 24
        }

        BookLayer {
            part: BookLayer.Pages
            unit: root.painted ? parent.width / 760 : 0
        }
        BookLayer {
            id: leaf

            part: BookLayer.Leaf
            unit: root.painted ? parent.width / 760 : 0
            time: root.seconds
        }
        BookLayer {
            id: ribbon

            part: BookLayer.Ribbon
            unit: root.painted ? parent.width / 760 : 0
            time: -1
        }
    }
    Timer { // it sways so slowly that more pictures would only cost more
        interval: 33
        repeat: true
        running: !root.direct && root.visible && root.appear > 0 && !root.gone && Surroundings.windowActive
        onTriggered: ribbon.time = Surroundings.uptime() % 5
    }
}
