import QtQuick
import VelariUI

// What became of an answer that somebody tries.
VelariLabel {
    required property bool correct

    function tell(): void {
        if (visible)
            Surroundings.announce(text)
    }

    objectName: "verdict"
    color: VelariTheme.verdict(correct)
    font: VelariQuestionType.heading
    wrapMode: Text.Wrap
    onVisibleChanged: Qt.callLater(tell) // once for all that a key changes
    onTextChanged: Qt.callLater(tell)

    Accessible.role: Accessible.StaticText
    Accessible.name: text
}
