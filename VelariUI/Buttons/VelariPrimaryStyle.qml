import QtQuick
import VelariUI

// The button of the one action that a view is about: a filled capsule.
VelariPlainButton {
    id: control

    ink: VelariTheme.action
    labelColor: VelariTheme.base
    font: VelariTypography.primaryAction
    horizontalPadding: 19
    opacity: enabled ? 1 : 0.5
    radius: height / 2
    transform: VelariQuestionPress {
        target: control
        pressed: control.Velari.questionSurface && control.down
    }

    background: VelariPlate {
        implicitWidth: 44
        implicitHeight: 44
        radius: height / 2
        color: Qt.alpha(control.currentInk, control.down ? 0.8 : 1)
    }
}
