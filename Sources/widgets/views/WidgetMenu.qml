import QtQuick
import VelariUI
import Tavvel

// Resizes and moves a widget step by step.
VelariMenu {
    id: root

    required property widgetPlace place
    required property WidgetBoardController board

    VelariMenuHeading {
        text: "Größe"
    }
    Repeater {
        model: root.board.widths

        VelariMenuItem {
            required property int modelData

            objectName: "width " + modelData
            text: "Breite " + modelData + " von " + root.board.columns
            checkable: true
            checked: modelData === root.place.columns
            onTriggered: root.board.setColumns(root.place.id, modelData)
        }
    }
    VelariMenuItem {
        objectName: "higher"
        text: "Höher"
        enabled: root.place.rows < 9
        onTriggered: root.board.grow(root.place.id, 1)
    }
    VelariMenuItem {
        objectName: "lower"
        text: "Flacher"
        enabled: root.place.rows > 3
        onTriggered: root.board.grow(root.place.id, -1)
    }
    VelariMenuSeparator {}
    VelariMenuHeading {
        text: "Verschieben"
    }
    VelariMenuItem {
        objectName: "left"
        text: "Nach links"
        symbol: "arrow.left"
        enabled: root.place.x > 0
        onTriggered: root.board.move(root.place.id, -1, 0)
    }
    VelariMenuItem {
        objectName: "right"
        text: "Nach rechts"
        symbol: "arrow.right"
        enabled: root.place.x + root.place.columns < root.board.columns
        onTriggered: root.board.move(root.place.id, 1, 0)
    }
    VelariMenuItem {
        objectName: "up"
        text: "Nach oben"
        symbol: "arrow.up"
        enabled: root.place.y > 0
        onTriggered: root.board.move(root.place.id, 0, -1)
    }
    VelariMenuItem {
        objectName: "down"
        text: "Nach unten"
        symbol: "arrow.down"
        onTriggered: root.board.move(root.place.id, 0, 1)
    }
}
