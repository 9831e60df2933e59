import QtQuick
import Tavvel
import VelariUI

// Where an activity is arranged: by its author, who writes the rows too, and by players.
Loader {
    id: root

    required property ActivityController activity
    required property bool editing

    sourceComponent: activity.kind === ActivityKind.pairs ? pairs : activity.kind === ActivityKind.categories ? categories : order

    Component {
        id: order

        ActivityOrder {
            activity: root.activity
            editing: root.editing
        }
    }
    Component {
        id: pairs

        ActivityPairs {
            activity: root.activity
            editing: root.editing
        }
    }
    Component {
        id: categories

        ActivityCategories {
            activity: root.activity
            editing: root.editing
        }
    }
}
