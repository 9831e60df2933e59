import QtQuick
import Samples
import Tavvel
import VelariUI

// Opened cards: a question, a stage with its list, and a stage that shows one of its questions. `opening` runs from 0
// to 1 while they open, carrying holds them in the hand.
Rectangle {
    id: scene

    property real zoom: 1
    property real opening: 1
    property bool carrying: false

    color: VelariTheme.base

    SampleCards {
        id: cards
    }
    Item {
        anchors.centerIn: parent
        scale: scene.zoom

        Repeater {
            model: [
                { place: Qt.point(-320, -190), questions: 5, number: 3, linked: true, color: "Iris", effects: true, size: Qt.size(610, 370) },
                { place: Qt.point(320, -190), questions: 3, number: 4, color: "Aprikose", member: 2, size: Qt.size(610, 370), source: "right", interactive: true },
                { place: Qt.point(-320, 190), kind: "Freitext", picture: true, notice: "Nicht alle Dateien waren lesbare Bilder.", keyboard: true, size: Qt.size(610, 370) },
                { place: Qt.point(320, 190), kind: "Wahr oder falsch", prompt: "", size: Qt.size(610, 180) },
            ]

            CreatorCardView {
                required property var modelData

                card: cards.make(Object.assign({ opening: scene.opening, carried: scene.carrying, shaken: modelData.source !== undefined, blocked: modelData.source === undefined }, modelData))
                boardView: scene
                session: cards.session
            }
        }
    }
}
