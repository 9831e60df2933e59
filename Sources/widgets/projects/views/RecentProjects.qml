import QtQuick
import Tavvel
import VelariUI

// The projects that were changed last.
Column {
    id: root

    required property DashboardActions actions
    required property int all // how many projects there are

    spacing: VelariGap.group

    Repeater {
        id: recent

        model: DashboardProjects {
            dashboard: root.actions.dashboard
            most: 4
        }

        ProjectLine {
            width: root.width
            actions: root.actions
            dated: true
        }
    }
    AllProjects {
        actions: root.actions
        visible: root.all > recent.count
    }
}
