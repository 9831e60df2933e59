import QtQuick
import VelariUI

// A button that shows the chosen value of a question and offers all in a menu. See VelariPicker.
VelariPicker {
    id: root

    property bool emphasized: false

    font: VelariTypography.digits(VelariQuestionType.detailLabel)
    horizontalPadding: VelariInset.field
    radius: VelariRadius.choice

    background: VelariPlate {
        implicitHeight: VelariSize.fieldHeight
        radius: VelariRadius.choice
        color: Qt.alpha(VelariTheme.action, root.emphasized || root.down ? 0.18 : 0.085)
    }
}
