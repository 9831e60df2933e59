import QtQuick
import VelariUI

// What an empty input shows. A line that is too long is written smaller, so that it can be read to its end.
Text {
    required property Item control // a text field or text area

    x: control.leftPadding
    y: control.topPadding
    width: control.width - control.leftPadding - control.rightPadding
    height: wrapMode === Text.NoWrap ? control.contentHeight : undefined // its own: one that is given changes it again
    visible: control.length === 0 && !control.preeditText
    text: control.placeholderText
    textFormat: Text.PlainText
    color: control.placeholderTextColor
    font: control.font
    fontSizeMode: wrapMode === Text.NoWrap ? Text.HorizontalFit : Text.FixedSize
    minimumPixelSize: 0.6 * font.pixelSize
    horizontalAlignment: control.horizontalAlignment
    verticalAlignment: Text.AlignVCenter
    elide: Text.ElideRight
    Accessible.ignored: true
}
