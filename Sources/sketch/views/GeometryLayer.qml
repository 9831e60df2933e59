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
            id: spot

            required property var mark // a GeometryMark

            objectName: "mark " + mark.text
            x: root.origin.x + root.zoom * mark.place.x
            y: root.origin.y + root.zoom * mark.place.y

            Rectangle { // a square on its tip, 12 wide
                anchors.centerIn: parent
                width: 12 / Math.SQRT2
                height: width
                rotation: 45
                visible: spot.mark.diamond
                color: spot.mark.color
                border.width: 1
                border.color: VelariTheme.base
                antialiasing: true
            }
            Text {
                x: spot.mark.toText.x - width / 2
                y: spot.mark.toText.y - height / 2
                text: spot.mark.text
                textFormat: Text.PlainText
                color: spot.mark.color
                font: VelariTypography.heading
            }
        }
    }
}
