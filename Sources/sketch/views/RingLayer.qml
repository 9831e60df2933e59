import QtQuick
import Tavvel
import VelariUI

// The rings on a page, and what a click would change of them.
Item {
    id: root

    required property RingController rings

    Accessible.role: Accessible.Graphic
    Accessible.name: "Ringstruktur mit " + (rings.rings === 1 ? "einem Ring" : rings.rings + " Ringen")

    SketchAreas {
        areas: root.rings.areas
        origin: root.rings.workspace.origin
        zoom: root.rings.workspace.zoom
        view: Qt.size(root.width, root.height)
    }
    VelariInk {
        anchors.fill: parent
        lines: root.rings.lines
        origin: root.rings.workspace.origin
        zoom: root.rings.workspace.zoom
    }
}
