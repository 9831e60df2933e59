import QtQuick
import VelariUI

// A short note on a card, readable over whatever lies below it.
VelariPlate {
    id: root

    property alias text: label.text
    property alias symbol: label.symbol
    property alias font: label.font
    property color ink: VelariTheme.action
    property bool filled: false // with the ink, to be seen among much else

    width: label.implicitWidth + 2 * VelariInset.action
    height: label.implicitHeight + 2 * (filled ? VelariInset.field : VelariInset.badge)
    radius: height / 2
    color: filled ? ink : VelariTheme.base
    line: Qt.alpha(ink, 0.4)

    VelariLabel {
        id: label

        anchors.centerIn: parent
        color: root.filled ? VelariTheme.base : root.ink
        font: VelariTypography.captionEmphasis
    }
}
