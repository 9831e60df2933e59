import QtQuick

// A text with lines that are only broken where one line is too narrow for all of it.
Text {
    id: root

    property string lines // with a line break wherever it may be broken

    readonly property string whole: lines.replace(/\n/g, " ")

    text: metrics.advanceWidth <= width ? whole : lines
    textFormat: Text.PlainText
    horizontalAlignment: Text.AlignHCenter
    wrapMode: Text.Wrap

    Accessible.role: Accessible.StaticText
    Accessible.name: whole

    TextMetrics {
        id: metrics

        font: root.font
        text: root.whole
    }
}
