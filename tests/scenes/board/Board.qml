import QtQuick
import Samples
import Tavvel
import VelariUI

// The tower board with an open project. `act` names something that is being done on it: "open", "carry", "connect" or
// "menu".
Rectangle {
    id: scene

    property alias stages: project.stages
    property alias questions: project.questions
    property alias mode: project.mode
    property string act

    function card(): CreatorCard { return board.cards.card(2) }

    function open() {
        card().toggled()
    }
    function carry() {
        const start = Qt.point(width / 2 - 130, height / 2)
        card().dragged(start, start)
        card().dragged(start, Qt.point(start.x + 60, start.y + 150))
    }
    function connect() {
        const port = card().ports[3]
        port.dragged(Qt.point(width / 2 + 40, height / 2 + 190))
    }
    function menu() {
        card().menuRequested(Qt.point(width / 2 - 130, height / 2))
    }

    color: VelariTheme.base

    SampleStudio {
        id: studio
    }
    SampleSession {
        id: project
    }
    CreatorBoard {
        id: board

        anchors.fill: parent
        session: project.session
        music: studio.music
        fromDashboard: true
    }
    Timer {
        interval: 400
        running: scene.act !== ""
        onTriggered: scene[scene.act]()
    }
}
