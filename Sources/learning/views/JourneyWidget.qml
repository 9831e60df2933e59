import QtQuick
import Tavvel
import VelariUI

// Tells on the dashboard of a learner's journey: `kind` is the task that waits ("journey.start"), what has been achieved
// ("journey.progress") or when to come back ("journey.schedule").
Column {
    id: root

    required property LearningSession session
    required property string kind

    readonly property LearningJourneyController journey: LearningJourneyController {
        session: root.session
    }
    readonly property bool told: session.connectionIssue === "" && journey.ready

    signal opened // the user wants to practise

    component Words: VelariText {
        width: parent.width
        visible: text !== ""
        color: VelariTheme.text
        font: VelariTypography.detail
        wrapMode: Text.Wrap
    }
    component Metric: Item {
        id: metric

        required property journeyMetric modelData

        width: parent.width
        height: Math.max(title.height, value.height)

        Accessible.role: Accessible.StaticText
        Accessible.name: modelData.title + ": " + modelData.value

        Words {
            id: title

            width: parent.width - value.width - VelariGap.control
            text: metric.modelData.title
            color: VelariTheme.muted
            Accessible.ignored: true
        }
        Text {
            id: value

            anchors.right: parent.right
            text: metric.modelData.value
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: VelariTypography.metric
            Accessible.ignored: true
        }
    }

    spacing: VelariGap.section
    enabled: !session.busy

    VelariLabel {
        objectName: "issue"
        width: parent.width
        visible: root.session.connectionIssue !== ""
        text: root.session.connectionIssue
        symbol: "exclamationmark.triangle"
        color: VelariTheme.warning
        wrapMode: Text.Wrap

        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }
    VelariActionStyle {
        objectName: "reload"
        visible: root.session.connectionIssue !== ""
        text: "Erneut laden"
        onClicked: root.session.resume()
    }
    VelariSpinner {
        visible: root.session.connectionIssue === "" && !root.journey.ready
        text: "Lernstand laden …"
        turning: root.session.busy
    }
    Words {
        visible: root.told
        text: root.journey.topic
        color: VelariTheme.muted
        font: VelariTypography.detailLabel

        Accessible.role: Accessible.Heading
        Accessible.name: text
    }
    Column {
        width: parent.width
        visible: root.told && root.kind === "journey.start"
        spacing: VelariGap.control

        Words {
            objectName: "waiting"
            text: root.journey.prompt
            font: VelariTypography.digits(VelariTypography.title)
        }
        Words {
            text: root.journey.deferred
        }
        VelariPrimaryStyle {
            objectName: "openJourney"
            text: root.journey.due ? "Jetzt wiederholen" : "Aufgabe öffnen"
            symbol: "arrow.right.circle"
            onClicked: root.opened()
        }
    }
    Column {
        width: parent.width
        visible: root.told && root.kind === "journey.progress"
        spacing: VelariGap.control

        Words {
            visible: root.journey.solved.length === 0
            text: "Nach der ersten Aufgabe siehst du hier, was dir schon gelungen ist."
            color: VelariTheme.muted
            font: VelariTypography.body
        }
        Repeater {
            model: root.journey.solved

            Metric {}
        }
        VelariDivider {
            width: parent.width
            visible: root.journey.solved.length > 0
        }
        Repeater {
            model: root.journey.probes

            Metric {}
        }
        Words {
            text: root.journey.pause
            color: VelariTheme.muted
            font: VelariTypography.caption
        }
    }
    Column {
        width: parent.width
        visible: root.told && root.kind === "journey.schedule"
        spacing: VelariGap.control

        Words {
            text: "Wann möchtest du wieder üben?"
            font: VelariTypography.detailLabel
        }
        VelariPicker {
            objectName: "repetition"
            label: "Wiederholung für " + root.journey.topic
            values: [0, 1, 3]
            selected: root.journey.days
            title: days => days === 0 ? "Aus" : days === 1 ? "Nach einem Tag" : "Nach drei Tagen"
            onSelect: days => root.session.schedule(days)
        }
        VelariLabel {
            width: parent.width
            text: root.journey.nextTime
            symbol: root.journey.due ? "calendar" : ""
            color: VelariTheme.muted
            font: VelariTypography.detail
            wrapMode: Text.Wrap

            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
        VelariActionStyle {
            visible: root.journey.due
            text: "Wiederholen"
            onClicked: root.opened()
        }
        Words {
            text: "Nur hier im Dashboard. Keine Nachrichten."
            color: VelariTheme.muted
            font: VelariTypography.caption
        }
    }
}
