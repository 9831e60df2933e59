import QtQuick
import VelariUI
import Tavvel

// The home of an account: its pages, the tools beside them, and what opens over them. It is made for one dashboard.
FocusScope {
    id: root

    required property LocalAccounts accounts
    required property StudioAppearance appearance
    required property DashboardState dashboard
    property real corner: 0 // width of what the window shows at its top right
    property bool managing: false // the accounts, in a sheet over this home and the next

    readonly property bool wholeWindow: privatePages.sketching // something takes the corners of the window too
    readonly property bool reading: privatePages.reading // the notebook lies over it
    readonly property real line: { // the middle of what stands at its top
        if (wholeWindow || reading)
            return VelariInset.label + (wholeWindow ? VelariSize.backHeight : VelariSize.infoPrimary) / 2
        return compact ? tools.y + tools.height / 2 : bar.y + bar.height / 2
    }
    readonly property bool compact: width < 820 || Surroundings.accessibilityText
    readonly property bool narrow: width < 605 || Surroundings.accessibilityText
    readonly property real rail: compact ? 0 : VelariSize.dashRail
    readonly property real gutter: compact ? VelariInset.dashGutterCompact : VelariInset.dashGutter
    readonly property bool arranging: widgets.editing.active // the board of the home page
    readonly property real contentWidth: Math.max(280, Math.min(1440, width - rail - 2 * gutter))

    signal projectNear // somebody may want one next
    signal projectChosen(var project) // its id
    signal projectBegun(string mode) // by the mode's name
    signal deskWanted // the user's own notes
    signal accountsWanted // to manage them
    signal exitWanted // back to the entrance

    function welcome() { // who came by the door was asked there, and who changes accounts is asked after that
        if (visible && !managing && dashboard.loaded && dashboard.needsFirstVisit())
            start.ask("PersonalStartView.qml", {dashboard: dashboard, firstVisit: true})
    }
    function choosePicture(title: string, take: var) {
        files.title = title
        files.take = take
        files.show()
    }
    function showWidget(widget: string) {
        content.item.forceLayout()
        column.forceLayout()
        const place = content.item.placeOf(widget)
        const top = content.mapToItem(scroller.contentItem, 0, place.y).y
        const inView = top >= scroller.contentY && top + place.height <= scroller.contentY + scroller.height - editBar.height
        if (!inView)
            scroller.contentY = Math.max(0, Math.min(top + (place.height - scroller.height) / 2, scroller.contentHeight - scroller.height))
    }

    focus: true
    enabled: !dashboard.loading
    onManagingChanged: welcome()
    Keys.onPressed: event => {
        if (arranging)
            editBar.item.press(event)
        else if (scroller.enabled)
            scroller.turn(event)
    }

    onArrangingChanged: {
        if (!arranging)
            Qt.callLater(tools.returnToSettings) // which can't be pressed until then
    }

    // Who comes here has the keyboard on no control yet.
    Accessible.role: Accessible.Section // whose surroundings nobody is told again
    Accessible.name: heading.text

    WidgetBoardController {
        id: widgets

        dashboard: root.dashboard
        width: root.contentWidth
        largeText: Surroundings.accessibilityText
    }
    Connections {
        target: widgets.editing

        function onRevealed(widget) {
            root.showWidget(widget)
        }
    }

    DashboardPages {
        id: visiblePages

        dashboard: root.dashboard
    }
    DashboardProjects {
        id: soughtProjects

        dashboard: root.dashboard
    }
    DashboardActions {
        id: commands

        dashboard: root.dashboard
        features: widgets.featuring
        onProjectNear: root.projectNear()
        onProjectWanted: project => root.projectChosen(project)
        onNewProjectWanted: tools.beginProject()
        onProjectBegun: mode => root.projectBegun(mode)
        onPageWanted: page => root.dashboard.page = page
        onSharingWanted: bar.share()
        onPictureWanted: project => root.choosePicture("Cover wählen", file => importCover(file, project))
        onDraftWanted: project => {
            if (draft.begin(project))
                drafts.show()
        }
    }
    PrivatePages {
        id: privatePages

        accounts: root.accounts
        onReadingChanged: {
            if (!reading)
                root.dashboard.practicePresented = false
        }
    }
    Connections {
        target: root.dashboard

        function onPracticePresentedChanged() {
            if (root.dashboard.practicePresented)
                privatePages.openPractice()
        }
        function onLoadedChanged() {
            root.welcome()
        }
    }
    TowerDraft {
        id: draft

        dashboard: root.dashboard
    }

    Item {
        id: aboveBar

        z: 1
    }
    DashboardNavigation {
        id: bar

        z: 1 // the page scrolls on below it
        y: root.compact ? tools.height + 2 * 6 : 10 // not by their place, which goes by this one's in a wide window
        width: parent.width
        visible: !privateView.covers
        enabled: !privateView.busy && !root.arranging
        accounts: root.accounts
        actions: commands
        pages: visiblePages
        compact: root.compact
        narrow: root.narrow
        corner: root.corner
        onPictureWanted: root.choosePicture("Profilbild wählen", file => commands.importAvatar(file))
        onStartWanted: start.ask("PersonalStartView.qml", {dashboard: root.dashboard})
        onAccountsWanted: root.accountsWanted()
    }
    Item {
        id: belowBar
    }
    DashboardTools {
        id: tools

        parent: root.compact ? aboveBar : belowBar // the Tab key goes from top to bottom
        x: Math.round(((root.compact ? root.width : root.rail) - width) / 2)
        y: root.compact ? 6 : bar.y + bar.height + 12 + 30
        visible: !privateView.covers
        enabled: !privateView.busy && !root.arranging
        appearance: root.appearance
        dashboard: root.dashboard
        pages: visiblePages
        horizontal: root.compact
        arrangesHome: widgets.offers
        onProjectNear: root.projectNear()
        onProjectBegun: mode => root.projectBegun(mode)
        onBoardWanted: widgets.arrange()
        onExitWanted: root.exitWanted()
    }
    VelariScrollView {
        id: scroller

        visible: !privateView.covers
        enabled: !privateView.busy
        covered: root.arranging ? editBar.height + VelariInset.page : 0
        above: y
        anchors {
            left: parent.left
            leftMargin: root.rail
            right: parent.right
            top: bar.bottom
            topMargin: VelariGap.group
            bottom: parent.bottom
        }

        Column {
            id: column

            width: scroller.width
            leftPadding: Math.round((width - root.contentWidth) / 2)
            topPadding: root.narrow ? VelariInset.panel : VelariInset.pageHeader
            bottomPadding: VelariInset.scrollEnd + (root.arranging ? editBar.height : 0)
            spacing: root.compact ? VelariGap.compactPage : VelariGap.wideRow

            Item {
                id: greeting

                readonly property real room: width - (choices.visible ? choices.width + VelariGap.group : 0)
                readonly property bool oneLine: !choices.visible || heading.implicitWidth <= room

                width: root.contentWidth
                height: oneLine ? Math.max(heading.height, choices.height) : heading.height + VelariGap.regular + choices.height

                Row {
                    id: choices

                    x: greeting.oneLine ? parent.width - width : 0
                    y: greeting.oneLine ? Math.round((parent.height - height) / 2) : parent.height - height
                    visible: root.dashboard.page === DashboardPage.home
                    enabled: !root.arranging
                    spacing: VelariGap.group

                    VelariSegments {
                        objectName: "study"
                        anchors.verticalCenter: parent.verticalCenter
                        visible: values.length > 0
                        values: visiblePages.studies
                        selected: visiblePages.study
                        onSelect: study => visiblePages.study = study

                        Accessible.name: "Ansicht"
                    }
                    VelariActionStyle {
                        objectName: "desk"
                        anchors.verticalCenter: parent.verticalCenter
                        text: "Lernordner"
                        symbol: "folder"
                        iconOnly: root.narrow
                        onClicked: root.deskWanted()
                    }
                }
                Text {
                    id: heading

                    objectName: "heading"
                    y: greeting.oneLine ? Math.round((parent.height - height) / 2) : 0
                    width: greeting.oneLine ? greeting.room : parent.width
                    text: {
                        if (root.dashboard.page !== DashboardPage.home)
                            return visiblePages.dashboard ? visiblePages.title(root.dashboard.page) : ""
                        return root.accounts.greetedName === "" ? "Willkommen" : "Hallo " + root.accounts.greetedName
                    }
                    textFormat: Text.PlainText
                    color: VelariTheme.text
                    font: root.compact ? VelariTypography.greetingCompact : VelariTypography.greeting
                    elide: Text.ElideRight

                    Accessible.role: Accessible.Heading
                    Accessible.name: text
                }
            }
            VelariText {
                width: root.contentWidth
                visible: visiblePages.quizTools && root.dashboard.unreadable > 0
                text: "Nicht lesbare Projektordner: " + root.dashboard.unreadable + (root.dashboard.newer === 0 ? ""
                      : (root.dashboard.newer === root.dashboard.unreadable ? ". Dafür" : `. Für ${root.dashboard.newer} davon`)
                        + " ist eine neuere Version von Tavvel nötig.")
                color: VelariTheme.warning
                font: VelariTypography.body
                wrapMode: Text.Wrap
            }
            LearningDesk {
                id: learning

                width: root.contentWidth
                visible: root.dashboard.page === DashboardPage.home && learning.desk.shown
                enabled: !root.arranging
                dashboard: root.dashboard
                onSketchWanted: task => task ? privatePages.sketchTask(task) : privatePages.sketchTask()
            }
            Loader {
                id: content

                width: root.contentWidth
                sourceComponent: {
                    switch (root.dashboard.page) {
                    case DashboardPage.home: return home
                    case DashboardPage.projects: return projects
                    case DashboardPage.analytics: return analytics
                    case DashboardPage.groups: return groups
                    }
                    return null
                }
                onLoaded: {
                    scroller.contentY = 0
                    arrival.restart()
                }

                VelariAnimation {
                    id: arrival

                    motion: VelariMotion.navigate
                    target: content
                    property: "opacity"
                    from: 0
                    to: 1
                }
            }
        }
    }
    DashboardFade { // what scrolls goes out below the bar
        width: parent.width
        height: scroller.y
        visible: scroller.visible && opacity > 0
        opacity: Math.min(scroller.contentY / height, 1)
        upwards: true
        rotation: 180

        VelariWindowHandle { // or what has gone out there would take the clicks
            anchors.fill: parent
            hoverEnabled: true
        }
    }
    Item { // while a project is being opened
        anchors.centerIn: parent
        width: opening.width + 2 * VelariInset.large
        height: opening.height + 2 * VelariInset.large
        visible: root.dashboard.loading

        VelariPopupSurface {
            anchors.fill: parent
        }
        VelariSpinner {
            id: opening

            anchors.centerIn: parent
            text: "Projekt öffnen …"
        }
    }

    Component {
        id: home

        WidgetBoard {
            board: widgets
            actions: commands
            page: scroller
        }
    }
    Component {
        id: projects

        ProjectLibrary {
            actions: commands
            page: scroller
            compact: root.compact
            found: soughtProjects
        }
    }
    Component {
        id: analytics

        Column {
            spacing: VelariGap.dashboardSections

            TowerImportRow {
                width: parent.width
                dashboard: root.dashboard
            }
            DashboardWidgetPage {
                width: parent.width
                actions: commands
                arranging: tools.arranging
            }
        }
    }
    Component {
        id: groups

        DashboardGroups {
            dashboard: root.dashboard
            compact: root.contentWidth < 840 || root.height < 510
            onFailed: scroller.contentY = 0
        }
    }

    Loader {
        id: editBar

        anchors.bottom: parent.bottom
        anchors.bottomMargin: VelariInset.page
        width: parent.width
        active: root.arranging
        sourceComponent: WidgetEditBar {
            board: widgets
        }
        onLoaded: {
            item.forceActiveFocus()
            comes.restart()
        }

        ParallelAnimation {
            id: comes

            VelariAnimation {
                motion: VelariMotion.contentChange
                target: editBar
                property: "opacity"
                from: 0
                to: 1
            }
            VelariAnimation {
                motion: VelariMotion.contentChange
                target: editBar
                property: "anchors.bottomMargin"
                from: VelariInset.page - VelariSize.dashboardLift
                to: VelariInset.page
            }
        }
    }
    // Each time it is made anew, from its file: the home screen doesn't have to read what few ask for.
    component Sheet: Loader {
        id: sheet

        function ask(file: string, properties: var): void {
            if (item)
                item.open() // again, where it was just closing
            else
                setSource(file, Object.assign({visible: true}, properties))
        }

        Connections {
            target: sheet.item

            function onClosed() {
                sheet.source = ""
            }
        }
    }
    component BoardSheet: Sheet {
        required property string file
        required property bool wanted

        onWantedChanged: {
            if (wanted)
                ask(file, {board: widgets, around: Qt.binding(() => Qt.size(root.width, root.height))})
            else
                item?.close()
        }
    }
    BoardSheet {
        file: "WidgetBrowser.qml"
        wanted: widgets.editing.presenting
    }
    BoardSheet {
        file: "WidgetTemplatesView.qml"
        wanted: widgets.editing.layoutsOpen
    }

    PrivatePagesView {
        id: privateView

        anchors.fill: parent
        pages: privatePages
        corner: root.corner
        practice: Component {
            Loader { // by its file, which the home screen then doesn't have to read
                readonly property bool drawing: item !== null && item.drawing

                focus: true
                Component.onCompleted: setSource("LearningPracticeView.qml", {
                    focus: true, practice: learning.desk.practice, notebook: privatePages.notebook})
            }
        }
    }

    VelariFileChoice {
        id: files

        property var take // what is done with the file

        folder: UserFolders.pictures
        types: UserFolders.pictureTypes
        typesName: "Bilder"
        onChosen: files => take(files[0])
    }
    VelariFileChoice {
        id: drafts

        kind: FileChoice.NewFile
        title: "Entwurf sichern"
        name: "Brindor-Entwurf.json"
        types: ["json"]
        typesName: "JSON-Dateien"
        onChosen: files => draft.write(files[0])
    }
    Sheet {
        id: start
    }
    VelariAlert {
        title: "Dashboard"
        message: root.dashboard.error
        cancel: ""
        visible: root.dashboard.error !== ""
        onClosed: root.dashboard.error = ""
    }
}
