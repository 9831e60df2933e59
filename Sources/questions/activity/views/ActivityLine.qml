import QtQuick
import Tavvel
import VelariUI

// A row with its buttons beside it, or below it where they would leave its text too little room.
Item {
    id: root

    required property ActivityRow row
    required property int index
    required property bool editing
    default property alias actions: buttons.data

    readonly property real room: width - buttons.width - VelariGap.compact // beside the buttons
    readonly property bool narrow: room < 140 * Surroundings.textScale

    implicitHeight: narrow ? item.height + VelariGap.compact + buttons.height : Math.max(item.height, buttons.height)

    ActivityItem {
        id: item

        y: root.narrow ? 0 : (root.height - height) / 2
        width: root.narrow ? root.width : root.room
        row: root.row
        index: root.index
        editing: root.editing
    }
    Row {
        id: buttons

        anchors.right: parent.right
        y: root.narrow ? root.height - height : (root.height - height) / 2
        spacing: VelariGap.compact
    }
}
