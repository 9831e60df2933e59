import QtQuick
import Tavvel
import VelariUI

// The tower board: an endless plane on which the author lays out the questions and stages of a project.
FocusScope {
    id: root

    property alias session: board.session // the open project
    property bool fromDashboard: false // it begins with a view of the whole project
    property real emergence: NaN // since when the entry to the board is played, in seconds of Surroundings.uptime
    property alias gridInk: dots.gridInk // 0xRRGGBB of the dots; -1 goes with the appearance

    readonly property alias cards: board.cards
    readonly property bool usable: isNaN(emergence) && !session.loading
    readonly property Item focused: Window.activeFocusItem

    property PrivatePages pages // of the author, which open over the board
    property StudioMusic music // that can be turned on and off at the top

    signal returned() // everything is saved, and the author wants to go

    // The board goes along under something that is dragged on an opened card, as far as the card reaches.
    function scrollCard(part: Item, way: real): void {
        let card = part
        while (card && !(card instanceof CreatorCardView))
            card = card.parent
        if (!card)
            return
        const edge = 96 // where controls may lie over the card
        const place = card.mapToItem(root, 0, 0, card.width, card.height)
        const hidden = way > 0 ? place.bottom - (height - edge) : edge - place.top
        if (hidden > 0)
            board.pan(Qt.point(0, -Math.sign(way) * Math.min(Math.abs(way), hidden)))
    }

    clip: true
    focus: true
    Keys.enabled: usable
    Keys.onEscapePressed: board.escape()
    Keys.onReleased: event => {
        if (event.key === Qt.Key_Tab || event.key === Qt.Key_Backtab)
            board.followKeyboard()
    }
    onFocusedChanged: { // buttons that add a row lead on as the Tab key does
        if (focused && (focused.focusReason === Qt.TabFocusReason || focused.focusReason === Qt.BacktabFocusReason))
            board.followKeyboard()
    }
    Connections { // what somebody writes stays in view
        target: root.focused instanceof QuizTextInput ? root.focused : null

        function onWritten() {
            board.followText()
        }
    }

    // Who comes here has the keyboard on no card yet.
    Accessible.role: Accessible.Section // whose surroundings nobody is told again
    Accessible.name: "Editor"

    BoardController {
        id: board

        view: root
        fromDashboard: root.fromDashboard
        emergence: root.emergence
        controls: controls
        onReturned: root.returned()
        onImagesWanted: several => {
            files.kind = several ? FileChoice.Files : FileChoice.File
            files.show()
        }
        onMenuOpened: (entries, pointer) => menu.show(entries, pointer)
    }
    HoverHandler {
        enabled: root.usable
        onPointChanged: board.hover(point.position)
        onHoveredChanged: if (!hovered) board.hoverEnded()
    }
    VelariPinch {
        enabled: root.usable
        onPinched: (way, factor, anchor) => {
            board.pan(way)
            board.zoomAround(factor, anchor)
        }
    }

    CreatorPanSurface {
        anchors.fill: parent
        enabled: root.usable
        framing: board.selecting
        onPanned: way => board.pan(way)
        onZoomed: (factor, anchor) => board.zoomAround(factor, anchor)
        onFramed: (frame, finished) => board.frameQuestions(frame, finished)
        onFrameCancelled: board.cancelFrame()
        onDoubleClicked: pointer => board.doubleClick(pointer)
        onMenuRequested: pointer => board.openLineMenu(pointer)
    }
    BoardVignette {
        anchors.fill: parent
    }
    CreatorArrivalSurface {
        id: dots

        anchors.fill: parent
        picture: board.picture
        revealsGrid: !isNaN(root.emergence)
    }
    Item { // the plane; moving over the board moves it, and nothing on it
        x: board.origin.x
        y: board.origin.y
        scale: board.zoom
        transformOrigin: Item.TopLeft
        enabled: root.usable

        Repeater {
            model: board.cards

            CreatorCardView {
                id: view

                required inView
                boardView: root
                notes: notesPlane
                session: root.session
                pages: root.pages
                panel: CreatorStagePanel {
                    session: root.session
                    stage: card.floorID
                    panel: board.stagePanel
                    visible: true
                    onClosed: card.settingsClosed()
                }
            }
        }
    }
    CreatorConnectionCanvas {
        anchors.fill: parent
        picture: board.picture
    }
    CreatorReflectionCanvas {
        anchors.fill: parent
        picture: board.picture
    }
    CreatorPanSurface { // joker shops, which lie above the ports of cards that are near
        anchors.fill: parent
        enabled: root.usable
        containmentMask: QtObject {
            function contains(point: point): bool {
                return board.isShop(point)
            }
        }
        onPanned: way => board.pan(way)
        onZoomed: (factor, anchor) => board.zoomAround(factor, anchor)
        onDoubleClicked: pointer => board.doubleClick(pointer)
        onMenuRequested: pointer => board.openLineMenu(pointer)

        HoverHandler {
            blocking: true
        }
    }
    Item { // notes on the card in the hand, above the threads
        id: notesPlane

        x: board.origin.x
        y: board.origin.y
        scale: board.zoom
        transformOrigin: Item.TopLeft
    }
    VelariPlate { // the frame around questions that are being picked
        x: board.selectionFrame.x
        y: board.selectionFrame.y
        width: board.selectionFrame.width
        height: board.selectionFrame.height
        visible: width > 0 || height > 0
        radius: VelariRadius.compact
        color: Qt.alpha(VelariTheme.action, 0.1)
        line: Qt.alpha(VelariTheme.action, 0.85)
    }

    Item { // a joker shop
        x: board.shopCenter.x - width / 2
        y: board.shopCenter.y - height / 2
        width: 26
        height: 26

        CreatorShopSettings {
            session: root.session
            route: board.shopRoute
            visible: board.shopOpen
            onClosed: board.closeShop()
        }
    }
    CreatorBoardControls {
        id: controls

        anchors.fill: parent
        emergence: root.emergence
        world: board.world
        zoom: board.zoom
        crowded: board.crowded
        selecting: board.selecting
        selectedCount: board.selectedCount
        canGroup: board.canGroup
        bundling: board.bundling
        opening: board.opening
        category: board.category
        addQuestion: kind => board.add(kind)
        fromDashboard: root.fromDashboard
        importing: board.importing
        returning: board.returning
        branching: board.branching
        onZoomChosen: factor => board.zoomBy(factor)
        onOverview: board.showAll()
        onSelectionToggled: board.toggleSelection()
        onGrouped: board.group()
        onCategoryChosen: category => board.category = category
        onReturned: board.leave()

        information: StudioInfoBar {
            width: parent.width
            project: root.session
            music: root.music
            offersNotes: root.pages !== null
            onNotes: root.pages.openNotes(root.session)
            onStart: kind => board.add(kind)
            onOpened: board.showAll()
        }
    }

    MouseArea { // keeps the pointer from the controls too
        anchors.fill: parent
        visible: !root.usable
        acceptedButtons: Qt.AllButtons
        hoverEnabled: true
        onWheel: wheel => wheel.accepted = true
    }

    VelariFileChoice {
        id: files

        title: kind === FileChoice.Files ? "Bilder wählen" : "Bild wählen"
        folder: UserFolders.pictures
        types: UserFolders.pictureTypes
        typesName: "Bilder"
        onChosen: files => board.takeImages(files)
        onCancelled: board.takeImages([])
    }
    BoardMenu {
        id: menu
    }
    VelariAlert { // for who wants to go
        id: refusal

        title: "Projekt"
        message: root.session.failure
        cancel: ""
    }
    Connections {
        target: root.session

        function onExitRefused() {
            if (root.session.failure !== "")
                refusal.open()
        }
    }
}
