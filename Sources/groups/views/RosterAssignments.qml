import QtQuick
import VelariUI
import Tavvel

// The projects that a group works on. The selected one is that whose progress the people beside it show.
Item {
    id: root

    required property RosterController roster

    signal removalWanted(var project) // its id

    implicitHeight: column.height + 2 * VelariInset.page

    VelariGlassPlate {
        anchors.fill: parent
    }
    Column {
        id: column

        x: VelariInset.page
        y: VelariInset.page
        width: parent.width - 2 * VelariInset.page
        spacing: VelariGap.panel

        Item {
            width: parent.width
            height: Math.max(heading.height, assign.height)

            Text {
                id: heading

                anchors.verticalCenter: parent.verticalCenter
                width: parent.width - assign.width - VelariGap.regular
                text: "Projekte"
                color: VelariTheme.text
                font: VelariTypography.sectionTitle
                elide: Text.ElideRight

                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            VelariActionStyle {
                id: assign

                objectName: "assign"
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                text: "Zuweisen"
                symbol: "plus"
                enabled: root.roster.assignable.length > 0
                onClicked: {
                    offers.active = true
                    offers.item.open()
                }

                Loader {
                    id: offers

                    active: false
                    sourceComponent: VelariLongMenu {
                        parent: assign
                        things: root.roster.assignable
                        entry: VelariMenuItem {
                            required property var thing // a RosterProjectEntry

                            text: thing.title
                            onTriggered: root.roster.assign(thing.id)
                        }
                    }
                }
            }
        }
        VelariText {
            objectName: "noAssignments"
            width: parent.width
            visible: rows.count === 0
            text: root.roster.hasProjects ? "Weise ein Projekt zu, um den Fortschritt pro Person festzuhalten."
                                          : "Speichere zuerst ein Projekt im Editor."
            color: VelariTheme.muted
            font: VelariTypography.body
            wrapMode: Text.Wrap
        }
        VelariRowRepeater {
            id: rows

            model: root.roster.assignments
            last: assign

            FocusScope {
                id: row

                required property var entry // a RosterProjectEntry

                width: column.width
                height: select.height

                VelariPlainButton {
                    id: select

                    objectName: "project " + row.entry.title
                    focus: true
                    width: parent.width - unassign.width - VelariGap.group
                    text: row.entry.title + (row.entry.mode ? ", " + row.entry.mode : "") + ", " + count.spoken
                    help: ""
                    checkable: true
                    checked: row.entry.selected
                    onClicked: root.roster.selectProject(row.entry.id)

                    contentItem: Column {
                        spacing: VelariGap.label

                        VelariLabel {
                            width: parent.width
                            text: row.entry.title
                            symbol: row.entry.selected ? "checkmark.circle.fill" : "circle"
                            symbolColor: row.entry.selected ? VelariTheme.action : VelariTheme.muted
                            font: VelariTypography.heading
                            wrapMode: Text.Wrap
                            maximumLineCount: 2
                        }
                        Item {
                            width: parent.width
                            height: count.height

                            VelariLabel {
                                width: Math.min(implicitWidth, parent.width - count.width - VelariGap.caption)
                                visible: row.entry.mode !== ""
                                text: row.entry.mode
                                symbol: row.entry.symbol
                                color: VelariTheme.inks[row.entry.color]
                                font: VelariTypography.detail
                            }
                            RosterCount {
                                id: count

                                anchors.right: parent.right
                                completed: row.entry.completed
                                total: root.roster.group.members
                                Accessible.ignored: true
                            }
                        }
                        RosterBar {
                            width: parent.width
                            completed: row.entry.completed
                            total: root.roster.group.members
                            ink: VelariTheme.inks[root.roster.labels.tint]
                        }
                    }
                }
                VelariActionStyle {
                    id: unassign

                    objectName: "unassign " + row.entry.title
                    anchors.right: parent.right
                    anchors.verticalCenter: parent.verticalCenter
                    text: "Zuweisung aufheben"
                    symbol: "minus.circle"
                    iconOnly: true
                    destructive: true
                    onClicked: root.removalWanted(row.entry.id)

                    Accessible.name: "Zuweisung aufheben: " + row.entry.title
                }
            }
        }
    }
}
