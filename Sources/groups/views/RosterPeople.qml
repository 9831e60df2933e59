import QtQuick
import VelariUI
import Tavvel

// The members of a group. Where a project is selected each tells whether it is done, which is marked by hand.
Column {
    id: root

    required property RosterController roster

    readonly property bool marked: roster.marked

    signal removalWanted(var member) // a RosterMemberEntry

    spacing: VelariGap.group

    Item {
        width: parent.width
        height: Math.max(heading.height, add.height)

        Text {
            id: heading

            anchors.verticalCenter: parent.verticalCenter
            width: parent.width - add.width - VelariGap.regular
            text: root.roster.labels.people
            color: VelariTheme.text
            font: VelariTypography.sectionTitle
            elide: Text.ElideRight

            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        VelariActionStyle {
            id: add

            objectName: "addMember"
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            text: "Kürzel hinzufügen"
            symbol: "person.badge.plus"
            onClicked: root.roster.addMember()
        }
    }
    VelariText {
        objectName: "progress"
        width: parent.width
        visible: text !== ""
        text: root.roster.progress
        color: VelariTheme.muted
        font: VelariTypography.body
        wrapMode: Text.Wrap
    }
    VelariRowRepeater {
        model: root.roster.members
        last: add

        FocusScope {
            id: row

            required property var entry // a RosterMemberEntry

            width: root.width
            height: line.height + VelariGap.group

            VelariDivider {
                width: parent.width
            }
            Item {
                id: line

                y: VelariGap.group
                width: parent.width
                height: Math.max(name.height, mark.height, edit.height)

                Text {
                    id: name

                    anchors.verticalCenter: parent.verticalCenter
                    width: (mark.visible ? mark.x : edit.x) - VelariGap.section
                    text: row.entry.alias
                    textFormat: Text.PlainText
                    color: VelariTheme.text
                    font: VelariTypography.label
                    wrapMode: Text.Wrap
                    maximumLineCount: 2
                    elide: Text.ElideRight
                }
                VelariPlainButton {
                    id: mark

                    objectName: "mark " + row.entry.alias
                    focus: true
                    anchors.right: edit.left
                    anchors.rightMargin: VelariGap.section
                    anchors.verticalCenter: parent.verticalCenter
                    implicitWidth: Math.max(VelariSize.groupAction, implicitContentWidth)
                    implicitHeight: Math.max(VelariSize.rosterRow, implicitContentHeight)
                    visible: root.marked
                    text: row.entry.done ? "Erledigt" : "Offen"
                    symbol: row.entry.done ? "checkmark.circle.fill" : "circle"
                    ink: row.entry.done ? VelariTheme.success : VelariTheme.action
                    contentItem: VelariLabel { // the marks of all rows stand below each other
                        text: mark.text
                        symbol: mark.symbol
                        color: mark.labelColor
                        font: mark.font
                    }
                    onClicked: root.roster.toggle(row.entry.id)

                    Accessible.name: row.entry.alias + (row.entry.done ? " als offen markieren" : " als erledigt markieren")
                }
                RosterMenuButton {
                    id: edit

                    objectName: "edit " + row.entry.alias
                    anchors.right: parent.right
                    anchors.verticalCenter: parent.verticalCenter
                    text: row.entry.alias + " bearbeiten"
                    menu: options
                    onClicked: options.member = row.entry
                }
            }
        }
    }
    VelariMenu {
        id: options

        property var member // whose button has opened it

        VelariMenuItem {
            text: "Kürzel ändern"
            symbol: "pencil"
            onTriggered: root.roster.renameMember(options.member.id)
        }
        VelariMenuItem {
            text: "Entfernen"
            symbol: "trash"
            destructive: true
            onTriggered: root.removalWanted(options.member)
        }
    }
}
