import QtQuick
import VelariUI
import Tavvel

// The groups of a dashboard: who belongs to them, what they work on and how far everybody has come.
Column {
    id: root

    required property DashboardState dashboard
    property bool compact: false // in a narrow or low window

    readonly property bool stacked: compact || Surroundings.accessibilityText
    readonly property bool empty: roster.selected < 0
    // What has the keyboard went away with the last group, or came before the first.
    readonly property bool unseen: empty ? header.activeFocus : first.activeFocus
    readonly property RosterController roster: RosterController {
        id: roster

        dashboard: root.dashboard
        onChanged: {
            if (loaded)
                answerRequest()
            if (!writing)
                slow.passed = false
        }
        onFailed: root.failed()
    }

    signal failed() // a change: why is told at the top, which may be out of view

    visible: roster.offered
    enabled: !slow.passed // most writes are over before anybody could see it
    spacing: VelariGap.compactPage
    onUnseenChanged: {
        if (unseen)
            Qt.callLater(() => (empty ? first : header).forceActiveFocus(Qt.TabFocusReason))
    }

    VelariLabel {
        objectName: "rosterFailure"
        width: parent.width
        visible: text !== ""
        text: roster.failure
        symbol: "exclamationmark.triangle"
        color: VelariTheme.danger
        wrapMode: Text.Wrap

        VelariNews.text: text
        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }
    VelariSpinner {
        visible: !roster.loaded && roster.failure === ""
    }
    Item {
        width: parent.width
        height: invitation.height + 2 * VelariInset.large
        visible: roster.loaded && root.empty

        VelariGlassPlate {
            anchors.fill: parent
        }
        Column {
            id: invitation

            x: VelariInset.large
            y: VelariInset.large
            width: parent.width - 2 * VelariInset.large
            spacing: VelariGap.block

            VelariIcon {
                symbol: roster.labels.symbol
                font: VelariTypography.display
                color: VelariTheme.inks[roster.labels.tint]
            }
            VelariText {
                width: parent.width
                text: roster.labels.prompt
                color: VelariTheme.text
                font: VelariTypography.page
                wrapMode: Text.Wrap
            }
            VelariActionStyle {
                id: first

                objectName: "firstGroup"
                text: roster.labels.group + " anlegen"
                symbol: "plus"
                onClicked: roster.createGroup()
            }
        }
    }
    RosterHeader {
        id: header

        width: parent.width
        visible: !root.empty
        roster: root.roster
        compact: root.stacked
        onRemovalWanted: removal.ask("„" + roster.group.name + "“ löschen?",
                                     "Alle Kürzel und Fortschritte dieser Gruppe werden entfernt. Projekte bleiben erhalten.",
                                     roster.removeGroup)
    }
    Grid {
        id: panels

        width: parent.width
        visible: !root.empty
        columns: root.stacked ? 1 : 2
        columnSpacing: VelariGap.groupColumns
        rowSpacing: VelariGap.sections

        RosterAssignments {
            id: assignments

            width: root.stacked ? panels.width : Math.min(VelariSize.groupColumn, panels.width / 2)
            roster: root.roster
            onRemovalWanted: project => removal.ask("Zuweisung aufheben?",
                                                    "Der Fortschritt für dieses Projekt wird in der Gruppe gelöscht. Das Projekt bleibt erhalten.",
                                                    () => roster.unassign(project))
        }
        RosterPeople {
            width: root.stacked ? panels.width : panels.width - assignments.width - panels.columnSpacing
            roster: root.roster
            onRemovalWanted: member => removal.ask("„" + member.alias + "“ entfernen?",
                                                   "Alle Fortschritte für dieses Kürzel werden aus der Gruppe entfernt.",
                                                   () => roster.removeMember(member.id))
        }
    }
    VelariLabel {
        width: parent.width
        visible: roster.loaded
        text: "Nur auf diesem Computer. Verwende Kürzel. Zuweisungen senden keine Einladungen und erteilen keinen Zugriff."
        symbol: "lock"
        color: VelariTheme.muted
        font: VelariTypography.detail
        wrapMode: Text.Wrap

        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }

    Timer {
        id: slow

        property bool passed: false

        interval: 400
        running: roster.writing
        onTriggered: passed = true
    }
    RosterNameSheet {
        naming: roster.naming
    }
    VelariAlert {
        id: removal

        property var remove // what was asked about

        function ask(title: string, message: string, remove: var) {
            removal.title = title
            removal.message = message
            removal.remove = remove
            open()
        }

        confirm: "Entfernen"
        destructive: true
        onSettled: remove()
    }
}
