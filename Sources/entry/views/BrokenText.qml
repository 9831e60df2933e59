import QtQuick
import VelariUI

// A text with lines that are only broken where one line is too narrow for all of it.
VelariText {
    id: root

    property string lines // with a line break wherever it may be broken

    readonly property string whole: lines.replace(/\n/g, " ")

    text: metrics.advanceWidth <= width ? whole : lines
    horizontalAlignment: Text.AlignHCenter
    wrapMode: Text.Wrap

    Accessible.name: whole

    TextMetrics {
        id: metrics

        font: root.font
        text: root.whole
    }
}
