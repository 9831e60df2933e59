import QtQuick
import VelariUI

// Holds a control back until its moment has come, and then lets it rise into place:
//     StudioRisingControl { startedAt: studio.emergence; delay: 0.4; VelariActionStyle { … } }
Item {
    id: root

    property real startedAt: NaN // since when its screen appears, in seconds of Surroundings.uptime; NaN shows it at once
    property real delay: 0 // seconds from then on
    property real lift: 16 // how far below its place it waits, in pixels
    default property alias content: content.data

    readonly property bool risen: Surroundings.reducedMotion || isNaN(startedAt) || hasRisen
    property bool hasRisen: false
    property real below: risen ? 0 : 1 // of the way that it still has

    implicitWidth: content.childrenRect.width
    implicitHeight: content.childrenRect.height
    onStartedAtChanged: {
        if (isNaN(startedAt))
            hasRisen = false
    }

    Behavior on below {
        enabled: root.hasRisen

        VelariAnimation {
            motion: VelariMotion.entryRise
        }
    }
    FrameAnimation { // a timer would stand still while the computer sleeps
        running: !root.risen
        onTriggered: root.hasRisen = Surroundings.uptime() >= root.startedAt + root.delay
    }
    Item {
        id: content

        y: root.below * root.lift
        width: parent.width
        height: parent.height
        enabled: root.risen
        opacity: 1 - root.below
    }
}
