import Tavvel
import VelariUI

// Takes a row out of an activity.
VelariActionStyle {
    required property ActivityController activity
    required property string item

    text: activity.kind === ActivityKind.pairs ? "Paar entfernen" : "Element entfernen"
    symbol: "minus.circle"
    iconOnly: true
    destructive: true
    enabled: activity.items.count > 2
    onClicked: activity.remove(item)
}
