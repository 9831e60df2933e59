import QtQuick
import Tavvel
import VelariUI

// The sign-in screen, which opens as it does at the start unless `still`. `wave` shows the panel's wave on its way.
Rectangle {
    id: scene

    property bool still: true
    property real wave: 0

    readonly property bool compact: width < 880

    color: VelariTheme.base

    EntryWave {
        anchors.fill: parent
        anchors.margins: 20
        visible: scene.wave >= 0.15
        compact: scene.compact
        seconds: scene.wave
        source: Qt.rect(entry.x + entry.book.x - x, entry.y + entry.book.y - y, entry.book.width, entry.book.height)
    }
    StudioEntry {
        id: entry

        anchors.centerIn: parent
        width: Math.round(Math.min(scene.width * 0.88, scene.compact ? 410 : 1004.5))
        height: implicitHeight
        focus: true
        compact: scene.compact
        animateOpening: !scene.still
        waveTime: scene.wave
    }
}
