import QtQuick
import Samples
import Tavvel
import VelariUI

// The tower board with an open project.
Rectangle {
    id: scene

    property alias stages: project.stages
    property alias questions: project.questions
    property alias mode: project.mode

    color: VelariTheme.base

    SampleStudio {
        id: studio
    }
    SampleSession {
        id: project
    }
    CreatorBoard {
        anchors.fill: parent
        session: project.session
        music: studio.music
        fromDashboard: true
    }
}
