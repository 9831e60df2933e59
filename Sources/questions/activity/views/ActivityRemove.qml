import QtQuick
import Tavvel
import VelariUI

// Takes a row out of an activity.
VelariActionStyle {
    required property ActivityController activity
    required property string item
    required property int place // of the row
    property Item neighbour: null // where the keyboard goes on, if not beside the button

    objectName: "remove"
    text: activity.kind === ActivityKind.pairs ? "Paar entfernen" : "Element entfernen"
    symbol: "minus.circle"
    iconOnly: true
    destructive: true
    enabled: activity.items.count > 2
    onClicked: {
        // The keyboard goes on beside the row, which the button begins in pairs and ends elsewhere.
        const byKeys = activeFocus && LastInput.byKeys()
        const next = byKeys ? neighbour ?? nextItemInFocusChain(activity.kind !== ActivityKind.pairs) : null
        activity.remove(item)
        if (next)
            next.forceActiveFocus(Qt.TabFocusReason)
    }

    Accessible.name: text.replace(" ", " " + (place + 1) + " ") // "Paar 2 entfernen"
}
