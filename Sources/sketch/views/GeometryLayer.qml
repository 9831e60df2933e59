import QtQuick
import Tavvel
import VelariUI

// A construction on a page: its lines, and the names of its points.
Item {
    id: root

    required property GeometryController geometry

    readonly property point origin: geometry.workspace.origin
    readonly property real zoom: geometry.workspace.zoom

    Accessible.role: Accessible.Graphic
    Accessible.name: "Konstruktion mit " + (geometry.steps === 1 ? "einem Schritt" : geometry.steps + " Schritten")

    SketchAreas {
        areas: root.geometry.areas
        origin: root.origin
        zoom: root.zoom
        view: Qt.size(root.width, root.height)
    }
    VelariInk {
        objectName: "construction"
        anchors.fill: parent
        lines: root.geometry.lines
        origin: root.origin
        zoom: root.zoom
    }
    Repeater {
        model: root.geometry.marks

        Item {
            id: mark

            required property var modelData

            x: root.origin.x + root.zoom * modelData.place.x
            y: root.origin.y + root.zoom * modelData.place.y

            Rectangle { // a square on its tip, 12 wide
                anchors.centerIn: parent
                width: 12 / Math.SQRT2
                height: width
                rotation: 45
                visible: mark.modelData.diamond
                color: mark.modelData.color
                border.width: 1
                border.color: VelariTheme.base
                antialiasing: true
            }
            Text {
                x: mark.modelData.toText.x - width / 2
                y: mark.modelData.toText.y - height / 2
                text: mark.modelData.text
                textFormat: Text.PlainText
                color: mark.modelData.color
                font: VelariTypography.heading
            }
        }
    }
}
