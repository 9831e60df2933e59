import QtQuick
import VelariUI
import Tavvel

// Shows where the user is in the studio, and moves from one screen to the next.
Item {
    id: root

    required property StudioApplication application

    readonly property EditorStudio studio: application.studio
    readonly property StudioMusic music: application.music // which is quiet while a clip plays on any screen
    readonly property bool wholeWindow: [home, desk, board].some(screen => screen.item?.wholeWindow ?? false) // for one thing
    readonly property bool panelOnly: entry.there && application.seeThrough // with the desktop around it
    readonly property int minimumWidth: studio.onDashboard ? 360 : 440
    readonly property real corner: fixtures.visible ? fixtures.width + fixtures.anchors.rightMargin : 0 // taken at the top right

    // A screen stays until it has faded, and is made anew the next time.
    component Screen: Loader {
        id: screen

        property bool shown
        property real corner

        anchors.fill: parent
        active: shown || opacity > 0 && workspace.visible
        focus: shown
        opacity: shown ? 1 : 0
        enabled: shown

        Behavior on opacity {
            VelariAnimation {
                motion: VelariMotion.navigate
            }
        }
        Binding {
            target: screen.item
            property: "corner"
            value: screen.corner
            when: screen.item !== null
        }
    }

    FrameAnimation {
        running: !isNaN(root.studio.arrival)
        onTriggered: entry.now = Surroundings.uptime()
    }
    Loader { // behind the entry, where a window can't show the desktop
        anchors.fill: parent
        active: !root.application.seeThrough
        visible: entry.there
        sourceComponent: StudioBackdrop {}
    }
    VelariWindowHandle { // behind what can be clicked
        width: parent.width
        height: root.studio.atTheDoor ? parent.height : implicitHeight
        visible: !root.studio.onBoard || root.wholeWindow // the bar at the top of a board is one itself
    }
    EntryDeparture {
        id: entry

        readonly property bool wanted: root.studio.welcomeOnly
        property bool there: false // also while the home screen fades in over it

        Component.onCompleted: there = wanted
        onWantedChanged: there = wanted || root.studio.onDashboard && home.opacity < 1

        anchors.fill: parent
        visible: there
        start: root.studio.arrival
        panel: door.item?.choiceWidth ?? width

        Loader {
            id: door

            anchors.fill: parent
            active: entry.there
            focus: root.studio.atTheDoor
            enabled: entry.wanted
            sourceComponent: FirstVisitPanel {
                focus: true
                animateOpening: root.studio.opensDoor
                direct: root.studio.direct
                leaving: root.studio.signedIn || !root.studio.welcomeOnly
                onProceeded: root.studio.proceed()
                onBack: root.studio.closeVisit()
                onFinished: end => root.studio.completeVisit(end)
            }
        }
        Binding { // what fades stays as it was
            target: door.item
            property: "visit"
            value: root.studio.visit
            when: door.item && entry.wanted
            restoreMode: Binding.RestoreNone
        }
    }
    WindowCutout { // the desktop shows around the panel, and can be used
        anchors.centerIn: parent
        width: Math.min(door.item?.shownSize.width ?? 0, parent.width)
        height: Math.min(door.item?.shownSize.height ?? 0, parent.height)
        visible: root.panelOnly && root.studio.atTheDoor
    }
    WorkspaceArrival {
        id: workspace

        anchors.fill: parent
        visible: !root.studio.atTheDoor || root.studio.accounts.locked
        start: root.studio.arrival
        now: entry.now

        StudioBackdrop {
            anchors.fill: parent
            visible: home.opacity < 1 && (entry.wanted || !entry.there) // the home screen fades in over the entry itself
        }
        StudioBackdrop {
            anchors.fill: parent
            home: true
            visible: opacity > 0
            opacity: home.opacity
        }
        Loader { // behind the notice that there is no way in
            anchors.fill: parent
            active: root.studio.accounts.locked
            sourceComponent: VelariSatinFrost {
                Rectangle {
                    anchors.fill: parent
                    color: VelariTheme.base
                }
                JadeReliefBackdrop {
                    anchors.fill: parent
                }
            }
        }
        Screen { // of one account: whoever comes next begins anew
            id: home

            objectName: "home"
            readonly property DashboardState dashboard: root.studio.accounts.dashboard
            readonly property bool atTheDoor: root.studio.atTheDoor
            property bool awaited: false // by whoever rests at the door
            // A loader that must hurry loses what it was to give to a screen that is still being read.
            readonly property bool expected: awaited && next.home?.status === Component.Ready

            shown: root.studio.onDashboard && !root.studio.accounts.locked
            visible: !root.studio.accounts.locked // nobody hears one either that was made beforehand
            corner: root.corner
            active: shown || opacity > 0 && workspace.visible || expected
            asynchronous: expected && !shown
            onAtTheDoorChanged: awaited = false
            onOpacityChanged: {
                if (opacity === 1)
                    entry.there = entry.wanted
            }
            onShownChanged: people.item?.close()
            onDashboardChanged: setSource("StudioDashboard.qml", {
                accounts: root.studio.accounts, appearance: root.application.appearance, dashboard: dashboard,
                managing: Qt.binding(() => people.item !== null)})

            Connections {
                target: home.item

                function onProjectNear() {
                    next.readBoard()
                }
                function onProjectChosen(project) {
                    next.readBoard() // while the project itself is read
                    root.studio.openProject(project)
                }
                function onProjectBegun(mode) {
                    root.studio.newProject(mode)
                }
                function onDeskWanted() {
                    root.studio.openDesk()
                }
                function onAccountsWanted() {
                    people.setSource("AccountManagerView.qml", {accounts: root.studio.accounts, visible: true})
                }
                function onExitWanted() {
                    root.studio.restart()
                }
            }
        }
        Screen {
            id: desk

            shown: root.studio.onDesk
            corner: root.corner
            onShownChanged: {
                if (shown)
                    setSource("StudioDesk.qml", {application: root.application})
            }
        }
        Screen { // a board is made for one project: another may be opened before it has faded
            id: board

            readonly property ProjectSession project: root.studio.project

            shown: root.studio.onBoard
            corner: root.corner
            onProjectChanged: {
                if (project)
                    setSource("StudioWorkspace.qml", {application: root.application})
            }
            onActiveChanged: {
                if (!active)
                    root.studio.closeProject()
            }
        }
    }
    Timer { // as soon as something can be seen, the next screen is made ready
        id: next

        property Component home
        property Component board

        function read(screen: string): Component {
            return Qt.createComponent(screen, Component.Asynchronous, root) // which goes before the engine
        }

        function readBoard(): void { // 4 MB, which the home screen can do without until somebody comes near a project
            next.board = next.board ?? read("StudioWorkspace.qml")
        }

        running: true
        interval: 300
        onTriggered: next.home = read("StudioDashboard.qml")
    }
    Timer { // nothing moves any more that making the home screen could hold up
        running: root.studio.atTheDoor
        interval: root.studio.opensDoor ? 3500 : 500
        onTriggered: home.awaited = true
    }

    VelariPlate { // light paper may lie below, or the panel at the door, which fills low windows
        id: paper

        readonly property bool low: (door.item?.shownSize.height ?? 0) > root.height

        anchors.fill: controls
        radius: height / 2
        visible: root.studio.onDesk || root.studio.welcomeOnly && low && controls.visible
                 || [home, board].some(screen => screen.item?.reading ?? false)
        color: VelariTheme.opaqueGlass
    }
    StudioWindowControls {
        id: controls

        x: VelariInset.field
        y: VelariInset.label
        visible: !root.panelOnly
        onMinimizeWanted: root.application.minimize()
        onFullScreenWanted: root.application.toggleFullScreen()
    }
    VelariPopupSurface { // what is there on every screen
        id: fixtures

        // The middle of what stands beside it.
        readonly property real line: home.shown && home.item ? home.item.line
                                   : VelariInset.label + (root.wholeWindow ? VelariSize.backHeight : VelariSize.infoPrimary) / 2

        anchors.right: parent.right
        anchors.rightMargin: VelariInset.field
        y: Math.round(line - height / 2)
        width: corner.width
        height: corner.height
        visible: width > 0 && !root.studio.welcomeOnly
        radius: Infinity
        lift: 0 // its shadow would fall on what lies close below
        onPaper: paper.visible

        Row {
            id: corner

            StudioInstallMenu {
                id: program

                objectName: "program"
                height: musicButton.visible ? musicButton.height : VelariSize.windowControlHeight + VelariInset.edge // as the buttons of the window
                horizontalPadding: VelariInset.label
                installation: root.application.installation
                updates: root.application.updates
            }
            StudioMusicButton {
                id: musicButton

                visible: !root.studio.onBoard && !root.wholeWindow // the bar at the top of a board has one
                music: root.music
            }
        }
    }

    Loader { // stays open while the home of one account takes the place of another's
        id: people

        Connections {
            target: people.item

            function onClosed() {
                people.source = ""
            }
        }
    }
    StudioNotices {
        readonly property bool low: root.width < 820 * Math.max(1, Surroundings.textScale) // two rows of controls at the top
        readonly property bool sketching: root.wholeWindow && !root.studio.onBoard // a sketch tells below its title what it can't do

        anchors.horizontalCenter: parent.horizontalCenter
        y: low ? root.height - height - 72 // above the controls of a board
               : VelariInset.label + Math.max(VelariSize.infoPrimary, fixtures.height) + VelariGap.regular
                 + (sketching ? VelariSize.infoPrimary * Math.max(1, Surroundings.textScale) : 0)
        width: Math.min(parent.width - 2 * VelariInset.panel, VelariSize.noticeWidth * Math.max(1, Surroundings.textScale))
        visible: !root.studio.atTheDoor
        application: root.application
    }
    UnsavedPreferencesAlert {
        preferences: root.studio.accounts.preferences
        exit: root.application.exit
    }
    VelariAlert {
        title: "Einstieg nicht möglich"
        message: root.studio.visitError
        cancel: ""
        visible: root.studio.visitError !== ""
        onClosed: root.studio.visitError = ""
    }
    VelariEmptyView {
        anchors.centerIn: parent
        visible: root.studio.accounts.locked
        symbol: "lock"
        title: "Lokale Benutzer"
        message: "Das Benutzerverzeichnis fehlt, ist beschädigt oder benötigt eine neuere Version. "
                 + "Bitte das Verzeichnis aus einer Sicherung wiederherstellen oder den Editor aktualisieren."

        VelariNews.text: Window.active ? message : "" // before, nobody listens

        VelariActionStyle {
            text: "Installation und Updates"
            visible: program.visible
            onClicked: program.clicked()
        }
    }

    Component.onCompleted: music.start()
}
