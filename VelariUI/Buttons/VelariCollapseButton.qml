import QtQuick
import VelariUI

// The round button that closes a section again. Its text is spoken and shown as help.
VelariQuestionButtonStyle {
    id: control

    ink: hovered ? VelariTheme.action : VelariTheme.muted
    symbol: "chevron.up"
    iconOnly: true
    font: VelariTypography.collapseSymbol
    radius: height / 2

    background: VelariPlate {
        implicitWidth: 38
        implicitHeight: 38
        radius: height / 2
        color: Qt.alpha(VelariTheme.action, control.hovered ? 0.19 : 0)
    }
}
