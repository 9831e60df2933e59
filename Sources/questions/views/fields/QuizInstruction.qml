import QtQuick
import VelariUI

// Says what to do, with an example: beside each other where there is room, else below.
VelariText {
    id: root

    required property string instruction
    required property string example

    text: line.advanceWidth <= width ? instruction + " " + example : instruction + "\n" + example
    wrapMode: Text.Wrap
    color: VelariTheme.muted
    font: VelariQuestionType.caption

    TextMetrics {
        id: line

        font: root.font
        text: root.instruction + " " + root.example
    }
}
