import QtQuick
import VelariUI

// The letter of a configuration, beside what has it.
Text {
    visible: text !== ""
    padding: VelariInset.minimum
    textFormat: Text.PlainText
    color: VelariTheme.orchid
    font: VelariTypography.detailEmphasis

    Accessible.ignored: true // the piece or bond says it

    Rectangle {
        z: -1
        anchors.fill: parent
        color: VelariTheme.base
    }
}
