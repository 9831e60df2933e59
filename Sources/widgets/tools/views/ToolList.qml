import QtQuick
import Tavvel
import VelariUI

// Tasks to tick off, or appointments in the order of their dates.
ToolView {
    id: root

    readonly property bool scheduled: widget === "agenda"

    property date moment: Days.now() // of the next appointment
    readonly property font dateFont: VelariTypography.digits(VelariTypography.captionLabel)
    readonly property real dateHeight: VelariTextWidth.heightIn(width, "1", dateFont)
    readonly property real turned: page ? Math.floor(page.contentY / page.height * 2) * page.height / 2 : 0 // by half pages

    // Of a row that isn't made yet: as high as it will be, so that nothing moves when it comes.
    function heightOf(entry: var): real {
        const room = width - enter.width - VelariGap.regular - (scheduled ? 0 : mark.width + VelariGap.regular)
        const words = VelariTextWidth.parted(entry.title, VelariTypography.body, room)
        const title = VelariTextWidth.heightIn(room, words, VelariTypography.body)
        return Math.max(enter.height, scheduled ? dateHeight + VelariGap.paired + title : title)
    }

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
    VelariPlainButton {
        id: mark // as large as that of each task

        visible: false
        symbol: "circle"
        iconOnly: true
        font: VelariTypography.section
    }
    VelariRowRepeater {
        model: list.entries
        last: draft

        Loader { // rows take time and memory: they are made when they come near
            id: place

            required property int index
            required property var entry // a ToolListStorage::Entry

            readonly property Item first: item?.first ?? null // gets the keyboard of a neighbour that goes

            width: root.width
            height: item ? item.implicitHeight : root.heightOf(entry)
            active: !root.page || activeFocus || index === 0 || index === list.count - 1 // where the keyboard comes in
                    || y > Math.max(0, root.turned - root.page.height) && y < root.turned + 2 * root.page.height
            sourceComponent: ToolListRow {
                entry: place.entry
                scheduled: root.scheduled
                onToggled: list.toggle(entry.id)
                onRemovalWanted: {
                    removal.entry = entry
                    removal.open()
                }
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
        onSettled: list.remove(entry.id)
    }
}
