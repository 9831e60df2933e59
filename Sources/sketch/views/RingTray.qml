import QtQuick
import Tavvel
import VelariUI

// What a student builds rings with, and the button that checks the work. It scrolls where it is too wide.
Item {
    id: root

    required property RingController rings
    required property Item sheet
    property real room: Infinity // how wide it can be

    readonly property rect frame: Qt.rect(x, y, width, height)

    implicitWidth: Math.min(room, row.width + 2 * VelariInset.label)
    implicitHeight: row.height + 2 * VelariInset.label

    VelariPopupSurface {
        anchors.fill: parent
    }
    Flickable {
        x: VelariInset.label
        width: parent.width - 2 * VelariInset.label
        height: parent.height
        contentWidth: row.width
        interactive: contentWidth > width
        clip: interactive
        boundsBehavior: Flickable.StopAtBounds

        Row {
            id: row

            y: VelariInset.label
            spacing: VelariGap.regular

            Repeater {
                model: 4

                RingButton {
                    required property int index

                    corners: index + 3
                    named: false
                    rings: root.rings
                    sheet: root.sheet
                    palette: root.frame
                }
            }
            VelariDivider {
                anchors.verticalCenter: parent.verticalCenter
                height: VelariSize.paletteControl
                vertical: true
            }
            RingBonds {
                anchors.verticalCenter: parent.verticalCenter
                rings: root.rings
            }
            VelariActionStyle {
                objectName: "check"
                anchors.verticalCenter: parent.verticalCenter
                text: "Prüfen"
                symbol: "checkmark"
                onClicked: root.rings.check()
            }
        }
    }
}
