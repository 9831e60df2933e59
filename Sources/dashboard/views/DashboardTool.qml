import QtQuick
import VelariUI

// One of the round buttons for the whole dashboard.
VelariPlainButton {
    id: control

    property bool selected: false // what it opens is open

    implicitWidth: VelariSize.dashTool
    implicitHeight: VelariSize.dashTool
    verticalPadding: 0
    radius: width / 2
    iconOnly: true
    font: VelariTypography.toolSymbol
    ink: selected ? VelariTheme.base : VelariTheme.text
    opacity: enabled ? 1 : 0.45

    background: VelariPlate {
        radius: width / 2
        color: control.selected ? VelariTheme.action : Qt.alpha(VelariTheme.text, control.hovered ? 0.1 : 0)
    }
}
