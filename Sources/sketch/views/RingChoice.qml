import QtQuick
import VelariUI

// A button of the rings' palette, with a frame while it is chosen.
VelariPlainButton {
    id: control

    property bool current: false
    property color mark: VelariTheme.sky // the colour of what is chosen

    implicitWidth: 40
    implicitHeight: VelariSize.paletteControl
    iconOnly: true
    labelColor: current ? mark : VelariTheme.text
    font: VelariTypography.toolSymbol
    radius: VelariRadius.well
    checkable: true
    checked: current

    background: VelariPlate {
        radius: VelariRadius.well
        color: control.current ? Qt.alpha(VelariTheme.action, 0.18) : Qt.alpha(VelariTheme.text, 0.055)
        lineWidth: control.current ? VelariStroke.focus : 0
        line: control.mark
    }
}
