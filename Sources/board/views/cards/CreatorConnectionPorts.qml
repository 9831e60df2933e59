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
            // Read once: each reading leaves garbage, and a picture waits while that is collected.
            readonly property real across: port.direction.x
            readonly property real down: port.direction.y

            port: modelData
            cardName: root.card.spokenName
            boardView: root.boardView
            zoom: root.zoom
            x: (1 + across) * root.width / 2 - width / 2
            y: (1 + down) * root.height / 2 - height / 2
        }
    }
}
