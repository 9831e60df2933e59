import QtQuick
import Tavvel
import VelariUI

// What a card shows beside its plate while it is opened, carried or set up.
Item {
    id: root

    required property CreatorCard card
    required property Item notes
    property ProjectSession session
    property PrivatePages pages // of the author
    property Component panel // with the settings of its stage, made while they are shown
    property real zoom: 1 // of the board

    property real presence: card.presence // of its plate

    Behavior on presence {
        VelariAnimation {
            motion: VelariMotion.insertion
        }
    }

    Loader {
        y: root.card.offset
        width: root.width
        height: root.height
        active: root.card.contentSize.width > 0
        sourceComponent: CreatorOpenedCard {
            card: root.card
            session: root.session
            pages: root.pages
        }
    }
    Loader {
        active: root.card.carried && root.visible // a card can vanish out of the hand, into a stage
        sourceComponent: CreatorHeldCard {
            parent: root.notes
            card: root.card
            zoom: root.zoom
        }
    }
    Loader { // measured in points of the view, however large the board is shown
        anchors.centerIn: parent
        width: root.width * root.zoom
        height: root.height * root.zoom
        scale: 1 / root.zoom
        active: root.card.settings
        sourceComponent: root.panel
    }
}
