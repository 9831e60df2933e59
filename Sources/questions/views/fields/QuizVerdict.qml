import QtQuick
import VelariUI

// What became of an answer that somebody tries.
VelariLabel {
    required property bool correct

    objectName: "verdict"
    color: VelariTheme.verdict(correct)
    font: VelariQuestionType.heading
    wrapMode: Text.Wrap

    VelariNews.text: text
    Accessible.role: Accessible.StaticText
    Accessible.name: text
}
