import QtQuick
import Tavvel

// The board on which the open project is worked on, and the author's private pages over it. It loads apart, so that the
// studio opens sooner.
FocusScope {
    id: root

    required property StudioApplication application
    property real corner: 0 // width of what the window shows at its top right

    readonly property LearningCollection tasks: application.studio.accounts.dashboard.tasks // whose templates its questions use
    readonly property bool wholeWindow: view.busy // something takes the corners of the window too
    readonly property bool reading: privatePages.reading // the notebook lies over it

    focus: true

    PrivatePages {
        id: privatePages

        accounts: root.application.studio.accounts
    }
    CreatorBoard {
        anchors.fill: parent
        focus: true
        visible: !view.covers
        enabled: !view.busy
        session: root.application.studio.project
        fromDashboard: true
        emergence: root.application.studio.emergence
        gridInk: root.application.appearance.gridInk
        music: root.application.music
        pages: privatePages
        onReturned: root.application.studio.leaveWorkspace()
    }
    PrivatePagesView {
        id: view

        anchors.fill: parent
        pages: privatePages
        corner: root.corner
    }
}
