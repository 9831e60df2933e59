import QtQuick
import Tavvel
import VelariUI

// The waveform of a clip's media, on which its played part is moved, and made longer or shorter at its handles:
//     QuizTimeline { source: clip.source; start: clip.start; length: clip.length; onMoved: (start, length) => … }
Item {
    id: root

    property alias source: timeline.source // the QuizMediaSource
    property alias start: timeline.start // of the played part, in seconds
    property alias length: timeline.length
    property QuizMediaPlayer player // plays it; shows where it is

    // Under the names that screen readers ask for.
    readonly property alias value: timeline.start
    readonly property real minimumValue: 0
    readonly property real maximumValue: timeline.latestStart
    readonly property real stepSize: 0.1

    signal moved(real start, real length) // the person chose another part

    implicitWidth: 480
    implicitHeight: 62
    activeFocusOnTab: true

    Accessible.role: Accessible.Slider
    Accessible.name: "Ausschnitt"
    Accessible.description: "Mit Pfeiltasten verschieben, mit Umschalt und Pfeiltasten kürzen"
    Accessible.focusable: true

    Keys.onPressed: event => {
        const step = event.key === Qt.Key_Left ? -0.1 : event.key === Qt.Key_Right ? 0.1 : 0
        const cuts = event.modifiers & Qt.ShiftModifier
        if (step !== 0)
            timeline.nudge(step, cuts)
        if (step !== 0 && cuts) // where it begins is told anyway
            Surroundings.announce(Numbers.text(length, 1) + " Sekunden lang")
        event.accepted = step !== 0
    }

    component Handle: VelariPlate {
        width: 16
        height: root.height
        radius: 5
        color: VelariTheme.action

        VelariPlate {
            anchors.centerIn: parent
            width: 2
            height: 18
            radius: 1
            color: VelariTheme.base
        }
    }

    QuizTimelineController {
        id: timeline

        size: Qt.size(root.width, root.height)
        onMoved: (start, length) => root.moved(start, length)
    }
    VelariPlate {
        anchors.fill: parent
        radius: 6
        color: Qt.alpha(VelariTheme.base, 0.65)
    }
    Repeater {
        model: timeline.bars

        Rectangle {
            required property int index
            required property real modelData

            readonly property real step: Math.max(root.width - 32, 1) / timeline.bars.length

            x: 16 + step * index
            y: (root.height - height) / 2
            width: Math.max(step * 0.7, 1)
            height: Math.max((root.height - 10) * modelData, 2)
            color: Qt.alpha(VelariTheme.muted, 0.7)
        }
    }
    Rectangle {
        x: timeline.left
        width: Math.max(timeline.right - timeline.left, 1)
        height: root.height
        color: Qt.alpha(VelariTheme.action, 0.22)
        border.width: 2
        border.color: VelariTheme.action
    }
    Handle {
        x: timeline.left - width
    }
    Handle {
        x: timeline.right
    }
    Rectangle {
        visible: root.player !== null && root.player.playing
        x: visible ? timeline.x(root.player.position) : 0
        width: 2
        height: root.height
        color: "white"
    }
    VelariPlate {
        visible: timeline.hasBadge
        x: (timeline.left + timeline.right - width) / 2
        y: (root.height - height) / 2
        width: 32
        height: 22
        radius: height / 2
        color: VelariTheme.action

        VelariIcon {
            anchors.centerIn: parent
            symbol: "arrow.left.and.right"
            color: VelariTheme.base
            font: VelariTypography.markerNumber
        }
    }
    MouseArea {
        id: hand

        property real from: 0

        anchors.fill: parent
        hoverEnabled: true
        preventStealing: true
        onPressed: mouse => {
            root.forceActiveFocus(Qt.MouseFocusReason)
            from = mouse.x
            timeline.beginDrag(Qt.point(mouse.x, mouse.y))
        }
        onPositionChanged: mouse => {
            if (pressed)
                timeline.drag(mouse.x - from)
        }
    }
    VelariFocusRing {
        id: ring

        control: root
    }
    VelariToolTip {
        text: ring.visible ? root.Accessible.description : "An den Griffen kürzen, in der Mitte verschieben"
        visible: ring.visible || hand.containsMouse && !hand.pressed && LastInput.pointing
    }
}
