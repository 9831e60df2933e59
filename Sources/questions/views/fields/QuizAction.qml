import QtQuick
import VelariUI

// A button below other things of a question whose text may be too long for a narrow card: it takes several lines there.
VelariActionStyle {
    id: root

    width: Math.min(implicitWidth, parent.width)

    contentItem: VelariLabel {
        text: root.text
        symbol: root.symbol
        color: root.labelColor
        font: root.font
        alignment: Qt.AlignHCenter
        wrapMode: Text.Wrap
    }
}
