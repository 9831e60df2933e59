import QtQuick
import VelariUI
import Tavvel

// The widget that tells who belongs to the selected group and how far its members have come.
RosterWidget {
    id: root

    function openGroups(create: bool) {
        roster.requestGroup(create)
        allWanted()
    }

    title: roster.labels.groups
    symbol: roster.labels.symbol
    tint: VelariTheme.inks[roster.labels.tint]

    RosterSummary {
        id: summary

        roster: root.roster
    }

    component Wide: VelariText {
        width: parent.width
        color: VelariTheme.muted
        font: VelariTypography.body
        wrapMode: Text.Wrap
    }

    content: Column {
        spacing: VelariGap.control

        Wide {
            visible: root.empty
            text: root.roster.labels.prompt
            font: VelariTypography.section
        }
        RosterLink {
            objectName: "newGroup"
            visible: root.empty
            text: root.roster.labels.group + " anlegen"
            onClicked: root.openGroups(true)
        }
        Item {
            width: parent.width
            height: Math.max(choice.visible ? choice.height : name.height, size.height)
            visible: !root.empty

            Text {
                id: name

                anchors.verticalCenter: parent.verticalCenter
                width: size.x - VelariGap.compact
                visible: !choice.visible
                text: root.roster.group.name
                textFormat: Text.PlainText
                color: VelariTheme.text
                font: VelariTypography.sectionTitle
                elide: Text.ElideRight

                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            VelariPicker {
                id: choice

                objectName: "choice"
                anchors.verticalCenter: parent.verticalCenter
                width: Math.min(implicitWidth, size.x - VelariGap.compact)
                visible: values.length > 1
                values: root.roster.groups.map((group, place) => place)
                selected: root.roster.selected
                text: root.roster.group.name
                title: place => root.roster.groups[place].name + "  ·  " + root.roster.groups[place].size
                label: root.roster.labels.group + " wechseln"
                help: text
                onSelect: place => root.roster.select(place)
            }
            VelariText {
                id: size

                objectName: "size"
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                text: root.roster.group.size
                color: root.tint
                font: VelariTypography.numericInput
            }
        }
        Wide {
            visible: !root.empty && root.roster.group.members === 0
            text: "Trage die ersten Kürzel für „" + root.roster.group.name + "“ ein."
        }
        Wide {
            objectName: "standing"
            visible: text !== "" && root.roster.group.members > 0
            text: summary.standing
            font: VelariTypography.detail
        }
        Repeater {
            model: summary.members

            Item {
                id: row

                required property var modelData // a RosterMemberEntry

                width: parent.width
                height: member.height

                Accessible.role: Accessible.StaticText
                Accessible.name: modelData.alias + (count.visible ? ", " + count.spoken : "")

                Text {
                    id: member

                    objectName: "member"
                    width: count.visible ? bar.x - VelariGap.section : parent.width
                    text: row.modelData.alias
                    textFormat: Text.PlainText
                    color: VelariTheme.text
                    font: VelariTypography.label
                    elide: Text.ElideRight
                    Accessible.ignored: true
                }
                RosterBar {
                    id: bar

                    anchors.right: count.left
                    anchors.rightMargin: VelariGap.section
                    anchors.verticalCenter: parent.verticalCenter
                    width: (parent.width - count.width) / 2 - VelariGap.section
                    visible: count.visible
                    completed: row.modelData.completed
                    total: summary.assigned
                    ink: root.tint
                }
                RosterCount {
                    id: count

                    anchors.right: parent.right
                    anchors.verticalCenter: parent.verticalCenter
                    visible: summary.assigned > 0
                    completed: row.modelData.completed
                    total: summary.assigned
                    Accessible.ignored: true
                }
            }
        }
        RosterLink {
            objectName: "openList"
            visible: !root.empty
            text: root.roster.group.members > 0 ? root.roster.labels.list : root.roster.labels.group + " verwalten"
            onClicked: root.openGroups(false)
        }
    }
}
