import QtQuick
import Tavvel
import VelariUI

// A card on the board as the hand, the pointer and the keyboard find it. It lies on an item whose scale is the zoom of
// the board; what is done to it comes out of its `card`.
//
// Hundreds of them are in view at once, so whatever few cards need at a time is only made for those, and only those
// follow the zoom.
FocusScope {
    id: root

    required property CreatorCard card
    required property Item boardView // whose points the signals of the card speak of
    property Item notes: parent // lies like the item around the cards, but above all that could cover a note
    property ProjectSession session // whose questions an opened card shows
    property PrivatePages pages // of the author, which open from there
    property Component panel // with the settings of its stage, made while they are shown

    // Otherwise it waits for another card. Only what is on it vanishes: each time an item itself does, Qt takes all of
    // its neighbours out of the picture and puts them back.
    property bool inView: true

    function takeKeyboardBack(): void {
        const holder = Window.activeFocusItem
        if (activeFocus && (holder === root || holder instanceof Loader)) // and no new field has taken it
            hand.forceActiveFocus(Qt.OtherFocusReason)
    }

    x: card.center.x - width / 2
    y: card.center.y - height / 2
    z: card.order
    width: card.size.width
    height: card.size.height

    onActiveFocusChanged: {
        if (!activeFocus)
            card.left()
    }

    CreatorCardHand {
        id: hand

        // Screen readers are told the size of an item without the zoom around it.
        readonly property real zoom: Surroundings.screenReader ? root.parent.scale : 1

        width: root.width * zoom
        height: root.height * zoom
        scale: 1 / zoom
        transformOrigin: Item.TopLeft
        visible: root.inView
        card: root.card
        boardView: root.boardView
    }
    CreatorFloorTile {
        y: root.card.offset
        width: root.width
        height: root.height
        visible: root.inView
        scale: root.card.scale
        opacity: root.card.opacity
        presence: use.item ? use.item.presence : 1
        enabled: false // only looked at, so the pointer needn't be offered to all that is on it
        card: root.card
    }
    Loader {
        id: use

        width: root.width
        height: root.height
        visible: active && root.inView // or all of them, empty, go along whenever the board is moved
        active: root.card.active
        onActiveFocusChanged: {
            root.card.writing = activeFocus
            if (activeFocus)
                root.card.focused()
        }
        sourceComponent: CreatorActiveCard {
            // A field had the keyboard and is gone, which leaves it with what held the field.
            readonly property bool lost: root.activeFocus && Window.activeFocusItem instanceof Loader

            onLostChanged: if (lost) Qt.callLater(root.takeKeyboardBack)
            card: root.card
            notes: root.notes
            session: root.session
            pages: root.pages
            panel: root.panel
            zoom: root.parent.scale
        }
    }
    Loader {
        readonly property bool offered: root.card.connectable

        width: root.width
        height: root.height
        visible: offered && root.inView
        active: false // until the pointer has come near for the first time
        asynchronous: true // it comes near several at once, mostly while the board is moved
        onOfferedChanged: active = active || offered
        sourceComponent: CreatorConnectionPorts {
            card: root.card
            boardView: root.boardView
            zoom: offered ? root.parent.scale : 1 // those that aren't seen needn't follow
            Keys.onMenuPressed: hand.openMenu()
        }
    }
}
