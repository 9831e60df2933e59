import QtQuick
import Tavvel
import VelariUI

// What takes the hand and the keyboard on a card, and speaks for it.
MouseArea {
    id: root

    required property CreatorCard card
    required property Item boardView

    readonly property bool keyboard: card.keyboard // where the board wants it
    readonly property real floor: card.floorID // another one when this one has left the view
    property point start // where the hand took it
    property bool carrying: false
    property bool over: false // Escape took the card from the hand, which still holds its button
    property bool second: false // of the two clicks of a double click
    property bool looking: false // the pointer has come to the card, and hasn't used it yet

    function follow(): void {
        if (visible && keyboard && !activeFocus && !card.writing && !card.settings) // their panel has it
            forceActiveFocus(Qt.OtherFocusReason)
    }
    function giveUp(): void {
        if (carrying)
            card.dragCancelled()
        carrying = false
    }
    function place(mouse: var): point {
        return mapToItem(boardView, mouse.x, mouse.y)
    }
    function openMenu(): void {
        card.menuRequested(mapToItem(boardView, width / 2, height / 2))
    }

    acceptedButtons: Qt.LeftButton | Qt.RightButton
    hoverEnabled: card.interactive
    preventStealing: carrying // until then a second finger may take the whole board
    activeFocusOnTab: true

    onPressed: mouse => {
        looking = false
        if (carrying) // another button, which doesn't take the card anew
            return
        forceActiveFocus(Qt.MouseFocusReason)
        second = false
        over = false
        start = place(mouse)
        if (mouse.button === Qt.RightButton)
            card.menuRequested(start)
    }
    onDoubleClicked: mouse => second = mouse.button === Qt.LeftButton
    onPositionChanged: mouse => {
        looking = looking || pressedButtons === Qt.NoButton
        if (!(pressedButtons & Qt.LeftButton) || over)
            return
        const pointer = place(mouse)
        if (!carrying && card.movable)
            carrying = Math.hypot(pointer.x - start.x, pointer.y - start.y) >= 4
        if (carrying)
            card.dragged(start, pointer)
    }
    onReleased: mouse => {
        if (mouse.button !== Qt.LeftButton || over)
            return
        if (carrying) {
            carrying = false
            card.dropped(place(mouse))
        } else if (contains(Qt.point(mouse.x, mouse.y))) {
            card.click(second)
        }
    }
    onCanceled: giveUp()
    onExited: looking = false
    onFloorChanged: looking = false // it now lies elsewhere

    onKeyboardChanged: follow()
    onVisibleChanged: follow() // it may show another card than before
    Component.onCompleted: follow()
    onActiveFocusChanged: {
        if (activeFocus && !keyboard)
            card.focused()
    }
    Keys.onPressed: event => {
        if (carrying && event.key === Qt.Key_Escape) {
            over = true
            giveUp()
            event.accepted = true
        } else {
            event.accepted = card.press(event.key, event.modifiers, event.isAutoRepeat)
        }
    }
    Keys.onMenuPressed: openMenu()

    Accessible.role: Accessible.Button
    Accessible.name: card.spokenName
    Accessible.description: card.spokenState + ". " + card.spokenHelp
    Accessible.selectable: card.question
    Accessible.selected: card.selected
    Accessible.focusable: true
    Accessible.onPressAction: card.press(Qt.Key_Return, Qt.NoModifier, false)

    Loader {
        readonly property bool inEditor: root.card.opened && root.mouseY * root.scale >= root.card.headerHeight

        active: root.looking && LastInput.pointing && !inEditor && !root.card.settings && root.card.help !== ""
        sourceComponent: VelariToolTip {
            parent: root
            text: root.card.help
            delay: 1200
            visible: true
        }
    }
}
