import QtQuick
import VelariUI

// The button of the one action that a view is about: a filled capsule.
VelariPlainButton {
    id: control

    readonly property color fill: destructive ? VelariTheme.danger : VelariTheme.action

    font: VelariTypography.primaryAction
    horizontalPadding: 19
    opacity: enabled ? 1 : 0.5
    radius: height / 2
    transform: VelariQuestionPress {
        target: control
        pressed: control.Velari.questionSurface && control.down
    }

    contentItem: VelariLabel {
        text: control.text
        symbol: control.symbol
        iconOnly: control.iconOnly
        color: VelariTheme.base
        font: control.font
        alignment: Qt.AlignHCenter
    }
    background: Rectangle {
        implicitWidth: 44
        implicitHeight: 44
        radius: height / 2
        color: Qt.alpha(control.fill, control.down ? 0.8 : 1)
    }
}
