import QtQuick
import VelariUI

// What an empty input shows.
Text {
    required property Item control // a text field or text area

    x: control.leftPadding
    y: control.topPadding
    width: control.width - control.leftPadding - control.rightPadding
    visible: control.length === 0 && !control.preeditText
    text: control.placeholderText
    textFormat: Text.PlainText
    color: control.placeholderTextColor
    font: control.font
    horizontalAlignment: control.horizontalAlignment
    elide: Text.ElideRight
    Accessible.ignored: true
}
