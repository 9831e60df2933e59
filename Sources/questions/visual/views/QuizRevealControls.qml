import QtQuick
import Tavvel
import VelariUI

// How a picture is uncovered, and a try of it. Whoever shows the picture follows the `playback`.
Column {
    id: root

    required property QuestionController question
    property bool showsSettings: true
    property bool showsPlayback: true
    readonly property QuizRevealPlayback playback: player

    readonly property bool puzzle: settings.puzzle
    readonly property bool hasPicture: player.picture !== ""
    readonly property int steps: settings.manual, settings.presses, settings.oneTile, settings.steps(puzzle)

    spacing: VelariGap.regular
    onShowsPlaybackChanged: player.pause()
    onVisibleChanged: player.pause() // nobody could stop it

    QuizRevealController {
        id: settings

        question: root.question
    }
    QuizRevealPlayback {
        id: player

        surroundings: Surroundings
        reveal: settings.reveal
        puzzle: root.puzzle
        picture: settings.picture
    }

    Column {
        width: parent.width
        visible: root.showsSettings
        spacing: root.spacing

        QuizModePicker {
            width: parent.width
            first: "Zeit"
            second: "Button"
            selection: settings.manual
            onPicked: second => settings.manual = second
        }
        QuizVisualSlider {
            width: parent.width
            visible: !settings.manual
            title: "Dauer"
            unit: "s"
            value: settings.duration
            from: 10
            to: 30
            onMoved: value => settings.seconds = value
        }
        VelariSwitch {
            width: parent.width
            visible: settings.manual && root.puzzle
            text: "Eine Kachel pro Klick"
            font: VelariQuestionType.detail
            checked: settings.oneTile
            onToggled: settings.oneTile = checked
        }
        QuizVisualSlider {
            width: parent.width
            visible: settings.manual && !(root.puzzle && settings.oneTile)
            title: "Schritte"
            value: root.steps
            from: 3
            to: settings.reveal, settings.mostSteps(root.puzzle)
            onMoved: value => settings.presses = value
        }
        VelariText {
            objectName: "price"
            width: parent.width
            visible: settings.manual
            text: "−" + Numbers.text(100 / root.steps, 1) + " % der Gesamtpunkte pro Klick"
            color: VelariTheme.muted
            font: VelariQuestionType.caption
            wrapMode: Text.Wrap
        }
    }
    Item {
        width: parent.width
        height: main.height
        visible: root.showsPlayback
        enabled: root.hasPicture

        VelariActionStyle {
            id: main

            objectName: "reveal"
            text: settings.manual ? `Aufdecken ${Math.round(player.progress * root.steps)}/${root.steps}`
                : player.running ? "Pause" : player.progress > 0 && player.progress < 1 ? "Weiter" : "Vorschau"
            symbol: settings.manual ? "eye" : player.running ? "pause.fill" : "play.fill"
            enabled: !settings.manual || player.progress < 1
            onClicked: player.press()
        }
        VelariActionStyle {
            objectName: "resetReveal"
            x: main.width + VelariGap.regular
            text: "Zurücksetzen"
            help: "Vorschau zurücksetzen"
            symbol: "arrow.counterclockwise"
            iconOnly: true
            onClicked: player.reset()
        }
        VelariNumericValue {
            id: readout

            readonly property int seconds: Math.floor(player.progress * settings.duration)
            readonly property string meaning: settings.manual ? "Verbleibende Punkte" : "Vorschauzeit"
            readonly property bool hovered: pointer.hovered

            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            value: settings.manual ? settings.pointsAt(player.progress) : seconds
            text: settings.manual ? value + " %" : `${seconds} / ${settings.duration} s`
            color: VelariTheme.action
            font: VelariQuestionType.detail

            Accessible.role: Accessible.StaticText
            Accessible.name: meaning + ": " + text

            HoverHandler {
                id: pointer
            }
            VelariHelp {
                control: readout
                text: readout.meaning
            }
        }
    }
    VelariSlider {
        objectName: "scrubReveal"
        width: parent.width
        visible: root.showsPlayback && !settings.manual
        enabled: root.hasPicture
        value: player.progress
        onMoved: newValue => player.progress = newValue
        onEditingChanged: editing => {
            if (editing)
                player.pause() // also by a hand that holds the knob still
        }

        Accessible.name: "Enthüllung vor- und zurückspulen"
    }
}
