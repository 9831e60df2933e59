import QtQuick
import Tavvel
import VelariUI

// The plate of a card with what it says: its stage, or its question.
Item {
    id: root

    required property CreatorCard card
    property real presence: 1 // less where it can't be put down, least where a stage takes it

    readonly property real unfolding: Math.min(card.opening / 0.45, 1) // of the small face into the large one
    readonly property bool unfolded: card.opening > 0.25

    Loader {
        active: root.card.carried
        visible: active // or hundreds of them, empty, go along whenever the board is moved
        sourceComponent: Item {
            width: root.width
            height: root.height

            CreatorQuestionStack {
                anchors.fill: parent
                opacity: root.presence
                count: root.card.collected
            }
            VelariGradient { // the texts of the cards below must not show through
                anchors.fill: parent
                outline: root.card.outline
                colors: [VelariTheme.base, VelariTheme.base]
                opacity: Math.min((root.presence - VelariAlpha.insertPreview) * 3, 0.94)
            }
        }
    }
    CreatorFloorGlass {
        width: root.width
        height: root.height
        opacity: root.presence
        card: root.card
    }
    Loader { // the bright rim alone also marks the cards that are picked
        readonly property real apart: VelariInset.focusOutset + VelariStroke.focus

        anchors.fill: parent
        anchors.margins: -apart
        active: root.card.ringed
        visible: active
        sourceComponent: VelariPlate {
            radius: VelariTheme.radius + VelariInset.focusOutset
            color: "transparent"
            lineWidth: VelariStroke.focus
            line: VelariTheme.action
        }
    }
    Loader {
        width: root.width
        height: root.card.closedHeight
        active: root.unfolding < 1
        opacity: root.presence * (1 - root.unfolding * root.unfolding * (3 - 2 * root.unfolding))
        sourceComponent: root.card.question ? questionFace : stageFace
    }
    Loader {
        width: root.width
        height: root.card.headerHeight
        active: root.unfolded
        visible: active
        opacity: Math.min((root.card.opening - 0.25) / 0.4, 1)
        sourceComponent: CreatorCardHeader {
            card: root.card
        }
    }

    Component {
        id: stageFace

        CreatorStageFace {
            card: root.card
        }
    }
    Component {
        id: questionFace

        CreatorQuestionFace {
            card: root.card
        }
    }
}
