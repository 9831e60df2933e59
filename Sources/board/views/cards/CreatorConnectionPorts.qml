import QtQuick
import Tavvel

// The four sides of a stage from which and to which routes are drawn.
Item {
    id: root

    required property CreatorCard card
    required property Item boardView
    required property real zoom

    Repeater {
        model: root.card.ports

        CreatorConnectionPort {
            required property CreatorCardPort modelData

            port: modelData
            cardName: root.card.spokenName
            boardView: root.boardView
            zoom: root.zoom
            x: (1 + port.direction.x) * root.width / 2 - width / 2
            y: (1 + port.direction.y) * root.height / 2 - height / 2
        }
    }
}
