import QtQuick
import Tavvel
import VelariUI

// Has clicks add rings with so many corners. It can also be dragged onto the sheet itself.
RingChoice {
    id: control

    required property RingController rings
    required property int corners
    required property Item sheet // rings are dragged onto it
    required property rect palette // where no ring can be put down
    property bool named: true // shows its name

    objectName: "ring" + corners
    implicitWidth: 44
    implicitHeight: 44
    text: corners + "-Ring"
    symbol: ["triangle", "square", "pentagon", "hexagon"][corners - 3]
    help: text + " auswählen oder auf das Blatt ziehen"
    current: rings.tool === "ring" && rings.count === corners
    onClicked: rings.chooseRing(corners)

    contentItem: Item {
        VelariIcon {
            id: glyph

            x: control.named ? VelariInset.field : (parent.width - width) / 2
            anchors.verticalCenter: parent.verticalCenter
            symbol: control.symbol
            font: VelariTypography.pageLabel
            color: control.labelColor
        }
        Text {
            anchors.verticalCenter: parent.verticalCenter
            x: glyph.x + glyph.width + VelariGap.control
            width: (check.visible ? check.x : parent.width - VelariInset.field) - x
            visible: control.named
            text: control.text
            textFormat: Text.PlainText
            color: control.labelColor
            font: VelariTypography.action
            elide: Text.ElideRight
        }
        VelariIcon {
            id: check

            anchors.right: parent.right
            anchors.rightMargin: VelariInset.field
            anchors.verticalCenter: parent.verticalCenter
            visible: control.named && control.current
            symbol: "checkmark"
            font: VelariTypography.action
            color: VelariTheme.sky
        }
    }

    DragHandler {
        property point place // where the ring is, on the sheet

        function follow(): void {
            place = control.sheet.mapFromItem(null, centroid.scenePosition)
            control.rings.carry(control.corners, place, control.palette)
        }

        target: null
        onCentroidChanged: {
            if (active)
                follow()
        }
        onActiveChanged: {
            if (active)
                follow() // a busy window may hear of no further movement
            else
                control.rings.putDown(place, control.palette)
        }
    }
}
