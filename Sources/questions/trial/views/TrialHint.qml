import QtQuick
import VelariUI
import Tavvel

// The author's hint, for players who want it.
QuizDisclosure {
    id: root

    required property string hint

    visible: hint !== ""
    text: "Hinweis"

    VelariText {
        width: parent.width
        topPadding: VelariInset.compact
        leftPadding: VelariInset.field
        rightPadding: VelariInset.field
        text: root.hint
        color: VelariTheme.text
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap

        VelariNews.text: text
    }
}
