import QtQuick
import VelariUI

// The button of secondary actions: a tinted label on a faint plate, larger inside questions.
VelariPlainButton {
    id: control

    readonly property bool onQuestion: Velari.questionSurface

    ink: VelariTheme.action
    // Its plate takes contrast from a label of the same ink: a little of the text colour gives it back.
    labelColor: Qt.tint(currentInk, Qt.alpha(VelariTheme.text, down ? 0.62 : 0.13))
    font: onQuestion ? VelariQuestionType.action : VelariTypography.action
    horizontalPadding: onQuestion ? VelariSize.questionActionInset : VelariInset.action
    opacity: enabled ? 1 : 0.45
    transform: VelariQuestionPress {
        target: control
        pressed: control.onQuestion && control.down
    }

    background: VelariPlate {
        implicitHeight: control.onQuestion ? VelariSize.questionAction : 28
        radius: control.radius
        color: Qt.alpha(control.currentInk, control.down ? 0.22 : 0.09)
    }
}
