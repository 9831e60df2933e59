import QtQuick
import VelariUI
import Tavvel

// A project in a DashboardRail.
DashboardPoster {
    id: root

    required property DashboardActions actions
    required property var project // a DashboardProject

    objectName: project.title
    dashboard: actions.dashboard
    image: project.image
    fallback: project.fallbackImage
    title: project.title
    detail: project.modeName + "  ·  " + project.detail
    menu: ProjectMenu {
        actions: root.actions
        project: root.project
        focusPolicy: root.reachable ? Qt.TabFocus : Qt.NoFocus
    }
    onHoveredChanged: actions.projectNear()
    onClicked: actions.projectWanted(project.id)
}
