import QtQuick
import Tavvel

// The board on which the open project is worked on. It loads apart, so that the studio opens sooner.
CreatorBoard {
    required property StudioApplication application

    readonly property LearningCollection tasks: application.studio.accounts.dashboard.tasks // whose templates its questions use

    session: application.studio.project
    fromDashboard: true
    emergence: application.studio.emergence
    gridInk: application.appearance.gridInk
    music: application.music
    onReturned: application.studio.leaveWorkspace()
}
