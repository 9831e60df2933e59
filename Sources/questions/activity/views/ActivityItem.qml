import QtQuick
import Tavvel
import VelariUI

// A row with its number, which can be dragged.
Item {
    id: root

    required property ActivityRow row
    required property int index
    required property bool editing

    implicitHeight: Math.max(number.height, label.height)

    ActivityNumber {
        id: number

        objectName: "number"
        anchors.verticalCenter: parent.verticalCenter
        index: root.index
        palette: root.row.color

        HoverHandler {
            cursorShape: Qt.OpenHandCursor
        }
    }
    ActivityLabel {
        id: label

        anchors.verticalCenter: parent.verticalCenter
        x: number.width + VelariGap.compact
        width: parent.width - x
        row: root.row
        title: "Element " + (root.index + 1)
        editing: root.editing
    }
    QuizDragged {
        key: root.row.id
    }
}
