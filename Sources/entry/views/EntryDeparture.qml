import QtQuick
import VelariUI
import Tavvel

// Lets its content, the entry, leave: it grows a little and fades, while light takes its place.
Item {
    id: root

    property real start: NaN // of the departure, in seconds of Surroundings.uptime; NaN when there is none
    property real now: 0 // the same
    property real panel: width // how wide the panel is that the light comes from
    default property alias content: content.data

    readonly property bool running: !isNaN(start)
    readonly property real time: running ? (now - start) / StudioMotion.arrivalDuration : 0
    readonly property real grow: StudioMotion.progress(time, 0, 0.46)
    readonly property real fade: StudioMotion.progress(time, 0, 0.36)

    EntryLight {
        anchors.fill: parent
        visible: root.running
        opacity: root.fade
        inset: Qt.size((1 - root.grow) * (root.width - root.panel) / 2, (1 - root.grow) * VelariInset.entry)
    }
    Item {
        id: content

        anchors.fill: parent
        enabled: !root.running
        visible: opacity > 0
        opacity: 1 - root.fade
        scale: 1 + 0.055 * root.grow
    }
}
