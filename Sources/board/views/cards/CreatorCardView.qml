import QtQuick
import Tavvel
import VelariUI

// A card on the board as the hand, the pointer and the keyboard find it. It lies on an item that shows the board at
// its own scale; what is done to it comes out of its `card`.
Item {
    id: root

    required property CreatorCard card
    required property Item boardView // whose points the signals of the card speak of
    property QtObject session // the ProjectSession whose questions an opened card shows
    property Component panel // the settings of its stage
    property real zoom: 1 // of the board

    x: card.center.x - width / 2
    y: card.center.y - height / 2
    z: card.order
    width: card.size.width
    height: card.size.height

    CreatorCardHand {
        anchors.fill: parent
        card: root.card
        boardView: root.boardView

        VelariPopover {
            id: settings

            visible: root.card.settings
            content: Loader {
                active: settings.visible
                sourceComponent: root.panel
            }
            onClosed: root.card.settingsClosed()
        }
    }
    Item {
        anchors.fill: parent
        scale: root.card.scale
        opacity: root.card.opacity

        Item {
            anchors.fill: parent
            opacity: root.card.presence

            Behavior on opacity {
                VelariAnimation {
                    motion: VelariMotion.insertion
                }
            }

            Loader {
                anchors.fill: parent
                active: root.card.collected > 0
                sourceComponent: CreatorQuestionStack {
                    count: root.card.collected
                }
            }
            CreatorFloorTile {
                anchors.fill: parent
                card: root.card
            }
        }
        Loader {
            anchors.fill: parent
            active: root.card.contentSize.width > 0
            sourceComponent: CreatorOpenedCard {
                card: root.card
                session: root.session
            }
        }
    }
    Loader {
        anchors.fill: parent
        active: root.card.carried
        sourceComponent: CreatorHeldCard {
            card: root.card
        }
    }
    Loader {
        anchors.fill: parent
        active: root.card.connectable
        sourceComponent: CreatorConnectionPorts {
            card: root.card
            boardView: root.boardView
            zoom: root.zoom
        }
    }
}
