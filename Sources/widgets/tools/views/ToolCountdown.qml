import QtQuick
import Tavvel
import VelariUI

// A countdown. It goes on when nobody looks, and says without a sound when it is over.
ToolView {
    id: root

    readonly property int fullMinutes: Math.floor(timer.seconds / 60)
    readonly property int seconds: timer.seconds % 60

    spacing: VelariGap.section

    ToolTimerController {
        id: timer

        surroundings: Surroundings
        dashboard: root.dashboard
        key: root.key
        seen: root.visible && root.Window.visibility !== Window.Minimized && root.Window.visibility !== Window.Hidden
    }
    VelariText {
        objectName: "left"
        width: parent.width
        text: String(root.fullMinutes).padStart(2, "0") + ":" + String(root.seconds).padStart(2, "0")
        color: VelariTheme.text
        font: VelariTypography.timerValue
        horizontalAlignment: Text.AlignHCenter

        Accessible.name: root.fullMinutes + " Minuten und " + root.seconds + " Sekunden"
    }
    VelariProgressBar {
        width: parent.width
        value: 1 - timer.seconds / (60 * timer.minutes)

        Accessible.name: "Abgelaufene Zeit"
    }
    Item { // as high in every state, so that the buttons stay under the pointer
        width: parent.width
        height: minutes.height

        VelariLabel {
            readonly property bool over: timer.seconds === 0

            objectName: "status"
            anchors.centerIn: parent
            text: over ? "Zeit abgelaufen" : timer.running ? "Läuft" : timer.paused ? "Pausiert" : ""
            symbol: over ? "checkmark.circle" : ""
            color: over ? VelariTheme.success : VelariTheme.muted

            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
        VelariStepper {
            id: minutes

            objectName: "minutes"
            anchors.centerIn: parent
            visible: !timer.running && !timer.paused && timer.seconds > 0
            title: "Minuten"
            text: timer.minutes + " Min."
            value: timer.minutes
            from: 1
            to: timer.longest
            onMoved: newValue => timer.minutes = newValue
        }
    }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: VelariGap.regular

        VelariActionStyle {
            objectName: "start"
            text: timer.running ? "Pause" : timer.paused ? "Weiter" : "Start"
            symbol: timer.running ? "pause.fill" : "play.fill"
            onClicked: timer.running ? timer.pause() : timer.start()
        }
        VelariActionStyle {
            objectName: "reset"
            text: "Timer zurücksetzen"
            symbol: "arrow.counterclockwise"
            iconOnly: true
            onClicked: timer.reset()
        }
    }
}
