import QtQuick
import VelariUI
import Tavvel

// The home of an account: its projects, and the ways to begin.
Item {
    id: root

    required property StudioApplication application

    readonly property EditorStudio studio: application.studio
    readonly property DashboardState dashboard: studio.accounts.dashboard
    readonly property bool compact: width / Math.max(Surroundings.textScale, 1) < 720
    readonly property real margin: compact ? 20 : 48
    readonly property int columns: Math.max(1, Math.floor(grid.place / 284))

    Item {
        id: head

        readonly property bool tight: greeting.implicitWidth + 24 + actions.width > width // the actions go below

        x: root.margin
        y: 56
        width: parent.width - 2 * root.margin
        height: tight ? greeting.height + 8 + actions.height : Math.max(greeting.height, actions.height)

        Text {
            id: greeting

            y: parent.tight ? 0 : Math.round((parent.height - height) / 2)
            width: parent.width - (parent.tight ? 0 : actions.width + 24)
            text: root.studio.accounts.greetedName === "" ? "Hallo" : "Hallo " + root.studio.accounts.greetedName
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: root.compact ? VelariTypography.greetingCompact : VelariTypography.greeting
            elide: Text.ElideRight
        }
        Row {
            id: actions

            anchors.right: parent.right
            y: parent.tight ? parent.height - height : Math.round((parent.height - height) / 2)
            spacing: 12

            VelariActionStyle {
                objectName: "accounts"
                anchors.verticalCenter: parent.verticalCenter
                text: "Benutzer verwalten …"
                symbol: "person.2"
                iconOnly: true
                onClicked: people.active = true

                Loader {
                    id: people

                    active: false
                    sourceComponent: AccountManagerView {
                        accounts: root.studio.accounts
                        visible: true
                        onClosed: people.active = false
                    }
                }
            }
            VelariActionStyle {
                anchors.verticalCenter: parent.verticalCenter
                text: "Theme"
                symbol: "paintpalette"
                iconOnly: root.compact
                onClicked: looks.open()

                StudioAppearancePicker {
                    id: looks

                    appearance: root.application.appearance
                }
            }
            VelariPrimaryStyle {
                objectName: "newProject"
                text: "Neues Projekt"
                symbol: "plus"
                iconOnly: root.compact
                onClicked: modes.open()

                StudioModeMenu {
                    id: modes

                    onChosen: name => root.studio.newProject(name)
                }
            }
        }
    }
    Text {
        id: missing

        anchors.top: head.bottom
        x: root.margin
        width: parent.width - 2 * root.margin
        topPadding: 12
        text: root.dashboard.unreadable === 1
              ? "Ein Projekt fehlt hier, weil es nicht gelesen werden kann. Seine Dateien sind unverändert."
              : root.dashboard.unreadable + " Projekte fehlen hier, weil sie nicht gelesen werden können. "
                + "Ihre Dateien sind unverändert."
        textFormat: Text.PlainText
        visible: root.dashboard.unreadable > 0
        color: VelariTheme.warning
        font: VelariTypography.detail
        wrapMode: Text.Wrap
    }
    LearningDesk {
        id: learning

        anchors.top: missing.visible ? missing.bottom : head.bottom
        anchors.topMargin: VelariGap.section
        x: root.margin
        width: parent.width - 2 * root.margin
        dashboard: root.dashboard
    }
    GridView {
        id: grid

        readonly property real place: width - leftMargin // of the tiles, each with the gap behind it

        anchors {
            top: learning.visible ? learning.bottom : missing.visible ? missing.bottom : head.bottom
            bottom: parent.bottom
            left: parent.left
            right: parent.right
            topMargin: 8
            leftMargin: root.margin - 20
            rightMargin: root.margin - 24
        }
        leftMargin: 20 // for the shadows, as the next
        topMargin: 20
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        cellWidth: Math.floor(place / root.columns)
        cellHeight: Math.round(cellWidth * 0.62) + 56
        bottomMargin: 24
        header: root.dashboard.loaded && root.dashboard.projects.length === 0 ? beginnings : null
        model: root.dashboard.projects
        delegate: Item {
            id: cell

            required property var modelData

            width: grid.cellWidth
            height: grid.cellHeight

            ProjectTile {
                width: parent.width - 24
                height: parent.height - 24
                dashboard: root.dashboard
                project: cell.modelData
                enabled: !root.dashboard.loading
                onClicked: root.studio.openProject(project.id)
            }
        }
    }
    Loader { // stays until it has faded
        readonly property bool shown: root.dashboard.practicePresented

        anchors.fill: parent
        active: shown || opacity > 0
        focus: shown
        opacity: shown ? 1 : 0
        sourceComponent: DashboardPractice {
            focus: true
            practice: learning.desk.practice
            onClosed: root.dashboard.practicePresented = false
        }

        Behavior on opacity {
            VelariAnimation {
                motion: VelariMotion.navigate
            }
        }
    }
    VelariAlert {
        title: "Projekt"
        message: root.dashboard.error
        cancel: ""
        visible: root.dashboard.error !== ""
        onClosed: root.dashboard.error = ""
    }

    Component { // the ways to begin, as long as there is no project
        id: beginnings

        Flow {
            id: flow

            readonly property int columns: Math.max(1, Math.min(4, Math.floor((width + spacing) / 264)))

            width: root.width - 2 * root.margin
            spacing: VelariGap.block

            Repeater {
                model: StudioModes.all

                StudioModeCard {
                    required property var modelData

                    mode: modelData
                    width: Math.floor((flow.width - (flow.columns - 1) * flow.spacing) / flow.columns)
                    enabled: !root.dashboard.loading
                    onClicked: root.studio.newProject(mode.name)
                }
            }
        }
    }
}
