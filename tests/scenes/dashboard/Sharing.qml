import QtQuick
import Samples
import Tavvel
import VelariUI

// The panel in which somebody plans who gets access to a project, with how many people in it.
Rectangle {
    id: scene

    property int people: 3

    color: VelariTheme.base
    Component.onCompleted: studio.projects = 1

    SampleStudio {
        id: studio
    }
    SharingPlan {
        id: plan

        dashboard: studio.accounts.dashboard
        project: control.project.id
        onChanged: {
            const names = ["anna.seghers", "b.brecht", "else-lasker.schueler", "team", "kurt.tucholsky"]
            for (let i = count; i < scene.people; ++i)
                add(names[i] + "@schule-am-park.example", i % 2, i % 3 === 0)
        }
    }
    DashboardShareControl {
        id: control

        anchors.horizontalCenter: parent.horizontalCenter
        y: 20
        dashboard: studio.accounts.dashboard
        offered: true
        labelled: true
        people: 3
    }
    Timer {
        running: true
        interval: 300
        onTriggered: control.open()
    }
}
