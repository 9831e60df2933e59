import QtQuick
import Samples
import Tavvel
import VelariUI

// The closed cards of a board in all their states.
Rectangle {
    id: scene

    property real zoom: 1

    color: VelariTheme.base

    SampleCards {
        id: cards
    }
    Item {
        anchors.centerIn: parent
        scale: scene.zoom

        Repeater {
            model: [
                { questions: 4, number: 1, linked: true },
                { questions: 1 },
                { questions: 2, linked: true, color: "Himmelblau" },
                { questions: 3, number: 12, capacity: 5, color: "Iris", effects: true },

                { questions: 3, number: 2, color: "Orchidee", world: true },
                { questions: 2, number: 3, color: "Rosé", keyboard: true },
                { questions: 2, number: 4, color: "Aprikose", primed: true },
                { questions: 2, number: 5, color: "Limette", effects: true, interactive: true, linked: true, source: "right" },

                { questions: 12, number: 6, color: "Türkis", interactive: true, target: "left" },
                { questions: 2, number: 7, color: "#7A1FA2" },
                { kind: "Einfachauswahl", selecting: true },
                { kind: "Wahr oder falsch", prompt: "Kurz", selecting: true, selected: true },

                { kind: "Audio" }, {}, {}, {},

                { questions: 3, number: 8, carried: true },
                { questions: 3, number: 9, carried: true, blocked: true, pulled: true },
                { carried: true, collected: 3 },
                { carried: true, dwell: "free" },

                { carried: true, collected: 1, dwell: "free", inserting: true },
                { carried: true, dwell: "full" },
                { questions: 3, number: 8, carried: true, shaken: true },
                {}
            ]

            CreatorCardView {
                required property var modelData
                required property int index

                card: cards.make(Object.assign({ place: Qt.point((index % 4 - 1.5) * 250, (Math.floor(index / 4) - 2.5) * 122) }, modelData))
                boardView: scene
                session: cards.session
            }
        }
    }
}
