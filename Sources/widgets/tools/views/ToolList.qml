import QtQuick
import Tavvel
import VelariUI

// Tasks to tick off, or appointments in the order of their dates.
ToolView {
    id: root

    readonly property bool scheduled: widget === "agenda"

    property date moment: Days.now() // of the next appointment
    readonly property real turned: page ? Math.floor(page.contentY / page.height) * page.height : 0 // pages, from one to the next

    function add() {
        if (scheduled ? list.addAppointment(draft.text, moment) : list.addTask(draft.text)) {
            draft.clear()
            draft.forceActiveFocus()
        }
    }

    spacing: VelariGap.field

    ToolListController {
        id: list

        dashboard: root.dashboard
        key: root.key
    }

    component Notice: VelariLabel {
        width: parent.width
        color: VelariTheme.muted
        font: VelariTypography.detail
        wrapMode: Text.Wrap

        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }

    Notice {
        objectName: "unreadable"
        visible: !list.readable
        text: (root.scheduled ? "Termine" : "Aufgaben") + " konnten nicht gelesen werden. Die Daten bleiben erhalten."
        symbol: "exclamationmark.triangle"
        color: VelariTheme.warning
        font: VelariTypography.body
    }
    VelariDateField {
        width: parent.width
        visible: root.scheduled && list.readable
        text: "Termin"
        value: root.moment
        onPicked: newValue => root.moment = newValue
    }
    Item {
        width: parent.width
        height: progress.height
        visible: !root.scheduled && list.count > 0

        VelariProgressBar {
            anchors.verticalCenter: parent.verticalCenter
            width: parent.width - progress.width - VelariGap.regular
            value: list.done / Math.max(list.count, 1)

            Accessible.name: "Aufgabenfortschritt"
        }
        VelariText {
            id: progress

            objectName: "progress"
            anchors.right: parent.right
            text: list.done + " / " + list.count + " erledigt"
            color: VelariTheme.muted
            font: VelariTypography.captionMetric
        }
    }
    Item {
        width: parent.width
        height: draft.height
        visible: list.readable

        VelariTextField {
            id: draft

            objectName: "draft"
            width: parent.width - enter.width - VelariGap.label
            placeholderText: root.scheduled ? "Neuer Termin" : "Neue Aufgabe"
            onAccepted: root.add()
        }
        VelariActionStyle {
            id: enter

            objectName: "add"
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            text: root.scheduled ? "Termin eintragen" : "Aufgabe hinzufügen"
            symbol: "plus"
            iconOnly: true
            enabled: draft.text.trim() !== ""
            onClicked: root.add()
        }
    }
    Notice {
        objectName: "empty"
        visible: list.readable && list.count === 0
        text: root.scheduled ? "Hier stehen deine lokalen Termine." : "Noch keine Aufgaben."
        symbol: root.scheduled ? "calendar" : "checkmark.circle"
    }
    Repeater {
        model: list.entries

        ToolListRow {
            required property int index

            width: root.width
            near: !root.page || y + height > root.turned - root.page.height && y < root.turned + 3 * root.page.height
                  || index === 0 || index === list.count - 1 // where the keyboard comes in
            scheduled: root.scheduled
            onToggled: list.toggle(entry.id)
            onRemovalWanted: {
                removal.entry = entry
                removal.open()
            }
        }
    }

    VelariAlert {
        id: removal

        property var entry // a ToolListStorage::Entry

        title: root.scheduled ? "Termin löschen?" : "Aufgabe löschen?"
        message: entry?.title ?? ""
        confirm: "Löschen"
        destructive: true
        onConfirmed: list.remove(entry.id)
    }
}
