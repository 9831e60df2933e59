import QtQuick
import Tavvel
import VelariUI

// How many questions the featured project shall have, and how far that is.
Column {
    id: root

    required property DashboardActions actions

    readonly property DashboardState dashboard: actions.dashboard
    readonly property var project: dashboard.featured // a DashboardProject
    readonly property ProjectTargetController target: ProjectTargetController {
        dashboard: root.dashboard
    }

    function symbolOf(project: var): string {
        return StudioModes.all.find(mode => mode.name === project.modeName)?.symbol ?? ""
    }

    spacing: VelariGap.group

    VelariActionStyle {
        id: picker

        objectName: "pick project"
        width: Math.min(implicitWidth, parent.width)
        text: root.project.title
        symbol: root.symbolOf(root.project)
        help: "Projekt im Dashboard auswählen"
        onClicked: {
            menu.active = true
            menu.item.open()
        }

        Loader {
            id: menu

            active: false
            sourceComponent: VelariLongMenu {
                parent: picker
                things: root.dashboard.projects
                entry: VelariMenuItem {
                    required property var thing // a DashboardProject

                    readonly property bool featured: thing.id.toString() === root.project.id.toString()

                    objectName: "pick " + thing.title
                    text: thing.title + " · " + thing.modeName + " · " + thing.detail
                    symbol: featured ? "checkmark" : root.symbolOf(thing)
                    onTriggered: root.dashboard.setFocused(thing.id)
                }
            }
        }
    }
    Row {
        spacing: VelariGap.compact

        VelariText {
            id: count

            text: Numbers.count(root.project.questions)
            color: VelariTheme.text
            font: VelariTypography.widgetValue

            Accessible.name: text + " von " + root.target.target + " Fragen"
        }
        Text {
            anchors.baseline: count.baseline
            text: "von " + root.target.target
            color: VelariTheme.muted
            font: VelariTypography.digits(VelariTypography.body)
        }
    }
    VelariProgressBar {
        width: parent.width
        value: root.target.part
        ink: root.target.reached ? VelariTheme.success : VelariTheme.action
        Accessible.name: "Fragenziel"
    }
    VelariLabel {
        objectName: "target status"
        width: parent.width
        text: root.target.status
        symbol: root.target.reached ? "checkmark.circle" : "scope"
        color: root.target.reached ? VelariTheme.success : VelariTheme.muted

        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }
    VelariStepper {
        objectName: "question target"
        width: parent.width
        title: "Ziel anpassen"
        text: title
        value: root.target.target
        from: 1
        to: 10000
        onMoved: newValue => root.target.target = newValue
    }
    VelariActionStyle {
        text: "Weiterarbeiten"
        onClicked: root.actions.projectWanted(root.project.id)
    }
}
