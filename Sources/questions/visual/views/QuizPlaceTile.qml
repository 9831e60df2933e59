import QtQuick
import Tavvel
import VelariUI

// A place for a picture that can change with others: by dragging, from its menu and with the keyboard.
QuizImageTile {
    id: root

    required property var names // of all places that can change with each other, this one too

    function offerSwaps(atHand: bool): void {
        swaps.active = true
        if (atHand)
            swaps.item.popup()
        else
            swaps.item.open()
    }

    filter: visual.filter
    Keys.onMenuPressed: offerSwaps(false)

    QuizDropPlace {
        radius: VelariTheme.radius
        onTaken: key => {
            const from = root.visual.placeOf(key)
            if (from >= 0 && from < root.names.length)
                root.visual.swapPlaces(from, root.slot)
        }
    }
    TapHandler {
        acceptedButtons: Qt.RightButton
        onTapped: root.offerSwaps(true)
    }
    Loader { // each place has one with all others, of which few are ever opened
        id: swaps

        active: false
        sourceComponent: VelariMenu {
            parent: root

            Repeater {
                model: root.names.map((name, slot) => slot).filter(slot => slot !== root.slot)

                VelariMenuItem {
                    required property int modelData

                    text: `Mit ${root.names[modelData]} tauschen`
                    onTriggered: root.visual.swapPlaces(root.slot, modelData)
                }
            }
        }
    }
}
