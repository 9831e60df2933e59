import QtQuick
import VelariUI
import Tavvel

// Which group is shown, and what can be done with it.
FocusScope {
    id: root

    required property RosterController roster
    property bool compact: false // in a narrow place

    signal removalWanted()

    implicitHeight: Math.max(group.height, create.height)

    VelariPicker {
        id: group

        objectName: "group"
        focus: true
        anchors.verticalCenter: parent.verticalCenter
        width: Math.min(implicitWidth, parent.width - edit.width - create.width - 2 * VelariGap.group)
        values: root.roster.groups.map((group, place) => place)
        selected: root.roster.selected
        title: place => root.roster.groups[place]?.name ?? ""
        symbol: root.roster.labels.symbol
        label: root.roster.labels.group + " wechseln"
        help: root.roster.group.name
        ink: VelariTheme.inks[root.roster.labels.tint]
        font: VelariTypography.pageTitle
        onSelect: place => root.roster.select(place)
    }
    RosterMenuButton {
        id: edit

        objectName: "editGroup"
        x: group.width + VelariGap.group
        anchors.verticalCenter: parent.verticalCenter
        text: root.roster.labels.group + " bearbeiten"
        menu: VelariMenu {
            VelariMenuItem {
                text: "Umbenennen"
                symbol: "pencil"
                onTriggered: root.roster.renameGroup()
            }
            VelariMenuItem {
                text: root.roster.labels.group + " löschen"
                symbol: "trash"
                destructive: true
                onTriggered: root.removalWanted()
            }
        }
    }
    VelariActionStyle {
        id: create

        objectName: "createGroup"
        x: root.compact ? edit.x + edit.width + VelariGap.group : parent.width - width
        anchors.verticalCenter: parent.verticalCenter
        text: root.roster.labels.group + " anlegen"
        symbol: "plus"
        iconOnly: root.compact
        onClicked: root.roster.createGroup()
    }
}
