import QtQuick
import Samples
import Tavvel
import VelariUI

// The groups of a dashboard: of which kind (school, club or business), how many, with how many members and projects.
Rectangle {
    id: scene

    property string kind: "school"
    property int projects: 7
    property int groups: 3
    property int members: 9
    property int assignments: 3
    property DashboardState dashboard

    color: VelariTheme.base
    Component.onCompleted: {
        studio.projects = projects
        dashboard = SampleGroups.dashboard(studio, kind, groups, members, assignments)
        dashboard.page = DashboardPage.groups
    }

    SampleStudio {
        id: studio
    }
    StudioBackdrop {
        anchors.fill: parent
        home: true
    }
    Loader {
        anchors.fill: parent
        active: scene.dashboard !== null
        sourceComponent: StudioDashboard {
            accounts: studio.accounts
            appearance: studio.appearance
            dashboard: scene.dashboard
        }
    }
}
