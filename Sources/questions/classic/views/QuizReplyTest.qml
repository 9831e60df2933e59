import QtQuick
import Tavvel
import VelariUI

// Lets an author try whether a reply would count as right.
Item {
    id: root

    required property QuestionController question // whose changes can change the verdict
    required property var accepts // tells it of a text
    property alias numeric: field.numeric // it is typed as players type a number

    readonly property bool accepted: question.revision >= 0 && reply !== "" && accepts(reply)

    property string reply

    implicitWidth: 200
    implicitHeight: field.implicitHeight
    onReplyChanged: verdict.VelariNews.tellAgain()

    QuizField {
        id: field

        objectName: "reply"
        width: parent.width - (verdict.visible ? verdict.width + VelariGap.regular : 0)
        title: "Antwort ausprobieren"
        target: root
        property: "reply"
        required: false
    }
    VelariLabel {
        id: verdict

        objectName: "verdict"
        anchors.right: parent.right
        anchors.verticalCenter: parent.verticalCenter
        visible: root.reply !== ""
        text: root.accepted ? "Gültig" : "Abweichend"
        symbol: root.accepted ? "checkmark.circle" : "xmark.circle"
        color: root.accepted ? VelariTheme.success : VelariTheme.danger
        font: VelariQuestionType.detail

        VelariNews.text: text
        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }
}
