import QtQuick
import VelariUI
import Tavvel

// The widget that tells how far the selected group is with its projects.
RosterWidget {
    id: root

    function openProject(project: var) {
        roster.selectProject(project)
        allWanted()
    }

    title: roster.labels.tasks
    symbol: roster.labels.tasksSymbol
    tint: VelariTheme.sky

    RosterSummary {
        id: summary

        roster: root.roster
    }

    content: Column {
        spacing: VelariGap.panel

        Item {
            width: parent.width
            height: Math.max(value.height, words.y + words.height)
            visible: summary.assigned > 0

            Accessible.role: Accessible.StaticText
            Accessible.name: summary.value + " " + summary.caption + ", " + root.roster.group.name

            Text {
                id: value

                objectName: "value"
                text: summary.value
                color: VelariTheme.text
                font: root.compact ? VelariTypography.widgetValueCompact : VelariTypography.widgetValue
                Accessible.ignored: true
            }
            Column {
                id: words

                x: value.width + VelariGap.control
                y: value.baselineOffset - caption.baselineOffset
                width: parent.width - x
                spacing: VelariGap.tight

                Text {
                    id: caption

                    objectName: "caption"
                    width: parent.width
                    text: summary.caption
                    color: VelariTheme.text
                    font: VelariTypography.body
                    wrapMode: Text.Wrap
                    Accessible.ignored: true
                }
                Text {
                    width: parent.width
                    text: root.roster.group.name
                    textFormat: Text.PlainText
                    color: VelariTheme.muted
                    font: VelariTypography.body
                    elide: Text.ElideRight
                    Accessible.ignored: true
                }
            }
        }
        Column {
            width: parent.width
            visible: summary.assigned > 0
            spacing: VelariGap.group

            Repeater {
                model: summary.projects

                VelariPlainButton {
                    id: row

                    required property var modelData // a RosterProjectEntry

                    objectName: "project " + modelData.title
                    width: parent.width
                    implicitHeight: Math.max(VelariSize.rosterRow, implicitContentHeight)
                    text: modelData.title + (status.visible ? ", " + status.spoken : "")
                    help: modelData.title + " · Manuell erfasster Fortschritt"
                    onClicked: root.openProject(modelData.id)

                    contentItem: Item {
                        implicitHeight: name.implicitHeight

                        VelariIcon {
                            id: symbol

                            anchors.verticalCenter: parent.verticalCenter
                            width: VelariSize.rosterIcon
                            height: width
                            symbol: row.modelData.symbol
                            color: row.modelData.mode ? VelariTheme.inks[row.modelData.color] : VelariTheme.warning
                        }
                        Text {
                            id: name

                            anchors.left: symbol.right
                            anchors.leftMargin: VelariGap.group
                            anchors.right: status.visible ? status.left : arrow.left
                            anchors.rightMargin: VelariGap.group
                            anchors.verticalCenter: parent.verticalCenter
                            text: row.modelData.title
                            textFormat: Text.PlainText
                            color: VelariTheme.text
                            font: VelariTypography.body
                            elide: Text.ElideMiddle
                        }
                        RosterCount {
                            id: status

                            anchors.right: arrow.left
                            anchors.rightMargin: VelariGap.group
                            anchors.verticalCenter: parent.verticalCenter
                            visible: total > 0
                            completed: row.modelData.completed
                            total: root.roster.group.members
                            countsOpen: root.roster.labels.countsOpen
                            Accessible.ignored: true
                        }
                        VelariIcon {
                            id: arrow

                            anchors.right: parent.right
                            anchors.verticalCenter: parent.verticalCenter
                            symbol: "chevron.right"
                            font: VelariTypography.caption
                            color: VelariTheme.action
                        }
                    }
                }
            }
        }
        Column {
            width: parent.width
            visible: summary.assigned === 0
            spacing: VelariGap.section

            VelariText {
                width: parent.width
                text: root.roster.labels.tasksPrompt
                color: VelariTheme.muted
                font: VelariTypography.section
                wrapMode: Text.Wrap
            }
            VelariText {
                objectName: "material"
                width: parent.width
                text: root.roster.hasProjects ? summary.material : "Speichere zuerst ein Projekt im Editor."
                color: root.roster.hasProjects ? VelariTheme.sky : VelariTheme.muted
                font: VelariTypography.numericInput
                wrapMode: Text.Wrap
            }
            RosterLink {
                objectName: "manage"
                visible: root.roster.hasProjects
                text: root.empty ? root.roster.labels.groups + " öffnen" : "Projekte verwalten"
                onClicked: root.allWanted()
            }
        }
    }
}
