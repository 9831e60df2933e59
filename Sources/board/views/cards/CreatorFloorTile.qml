import QtQuick
import Tavvel
import VelariUI

// The plate of a card with what it says: its stage, or its question.
Item {
    id: root

    required property CreatorCard card

    readonly property real unfolding: Math.min(card.opening / 0.45, 1) // of the small face into the large one
    readonly property bool unfolded: card.opening > 0.25

    // In the hand it lies over other cards, whose texts must not show through.
    Loader {
        active: root.card.lift > 0
        sourceComponent: VelariGradient {
            y: root.card.offset
            width: root.width
            height: root.height
            outline: root.card.outline
            colors: [VelariTheme.base, VelariTheme.base]
            opacity: 0.94 * root.card.lift
        }
    }
    VelariSatinGlass {
        y: root.card.offset
        width: root.width
        height: root.height
        tint: root.card.tint
        focused: root.card.highlighted
        lift: root.card.lift
        support: root.card.support
        pressure: root.card.pressure
        outline: root.card.outline
    }
    Loader {
        y: root.card.offset
        width: root.width
        height: root.card.closedHeight
        active: root.unfolding < 1
        opacity: 1 - root.unfolding * root.unfolding * (3 - 2 * root.unfolding)
        sourceComponent: root.card.question ? questionFace : stageFace
    }
    Loader {
        y: root.card.offset
        width: root.width
        height: root.card.headerHeight
        active: root.unfolded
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
