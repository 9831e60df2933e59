import QtQuick
import VelariUI

// The bare button of controls inside questions: only its label dims and gives way under a press.
VelariPlainButton {
    id: control

    property bool keepsLabelVisible: false // also while disabled, for answers that are only shown

    transform: VelariQuestionPress {
        target: control
        pressed: control.down
    }

    Binding {
        target: control.contentItem
        property: "opacity"
        value: !control.enabled && !control.keepsLabelVisible ? 0.45 : control.down ? 0.8 : 1
    }
}
