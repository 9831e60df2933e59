import QtQuick
import Samples
import Tavvel
import VelariUI

// The widgets that tell about the selected group, for each kind of dashboard. Without members or projects they ask for
// them.
Rectangle {
    id: scene

    property int projects: 7
    property int groups: 3
    property int members: 9
    property int assignments: 4

    color: VelariTheme.base
    Component.onCompleted: {
        studio.projects = projects
        kinds.model = ["school", "club", "business"]
    }

    SampleStudio {
        id: studio
    }
    Column {
        x: 24
        y: 24
        spacing: 24

        Repeater {
            id: kinds

            Row {
                id: row

                required property string modelData

                readonly property DashboardState dashboard: SampleGroups.dashboard(studio, modelData, scene.groups,
                                                                                   scene.members, scene.assignments)
                readonly property real room: (scene.width - 3 * 24) / 2

                spacing: 24

                DashboardPeople {
                    width: row.room
                    compact: width < 460
                    dashboard: row.dashboard
                }
                DashboardAssignments {
                    width: row.room
                    compact: width < 460
                    dashboard: row.dashboard
                }
            }
        }
    }
}
