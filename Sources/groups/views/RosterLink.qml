import QtQuick
import VelariUI

// Leads from a widget to the page of all groups.
VelariPlainButton {
    id: control

    implicitHeight: Math.max(VelariSize.rosterRow, implicitContentHeight)
    ink: VelariTheme.action

    contentItem: Row {
        spacing: VelariGap.compact

        Text {
            anchors.verticalCenter: parent.verticalCenter
            text: control.text
            color: control.labelColor
            font: control.font
        }
        VelariIcon {
            anchors.verticalCenter: parent.verticalCenter
            symbol: "arrow.right"
            color: control.labelColor
        }
    }
}
