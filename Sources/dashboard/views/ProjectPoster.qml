import QtQuick
import VelariUI
import Tavvel

// A project in a DashboardRail.
DashboardPoster {
    id: root

    required property DashboardActions actions
    required property var project // a DashboardProject
    property bool features: true // see ProjectMenu

    objectName: project.title
    dashboard: actions.dashboard
    image: project.image
    fallback: project.fallbackImage
    title: project.title
    detail: project.modeName + "  ·  " + project.detail
    menu: ProjectMenu {
        actions: root.actions
        project: root.project
        features: root.features
        focusPolicy: root.reachable ? Qt.TabFocus : Qt.NoFocus
    }
    onClicked: actions.projectWanted(project.id)
}
