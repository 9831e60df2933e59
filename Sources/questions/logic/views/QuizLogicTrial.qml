import QtQuick
import Tavvel
import VelariUI

// The frame in which logic questions are tried: the prompt with its picture and hint, and below them what is played.
TrialView {
    id: root

    property string title: "Spielprobe · " + trial.question.kind
    property font promptFont: VelariQuestionType.heading
    property string pictureName: "Fragebild" // spoken of the picture beside the prompt
    property string hint: trial.hint
    default property alias content: play.data // what is played
    property alias footer: foot.data // stays in view below it

    // Whoever answers in a low window sees what came of it.
    function show(verdict: Item): void {
        play.forceLayout()
        all.forceLayout()
        scroll.revealFrom(verdict)
    }

    Item {
        id: header

        x: VelariInset.content
        y: VelariInset.content
        width: parent.width - 2 * x
        height: Math.max(name.height, close.height)

        Text {
            id: name

            anchors.verticalCenter: parent.verticalCenter
            width: close.x - VelariGap.regular
            text: root.title
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: VelariQuestionType.heading
            elide: Text.ElideRight
        }
        TrialCloseButton {
            id: close

            anchors.right: parent.right
            iconOnly: parent.width < 420
            onClicked: root.closed()
        }
    }
    VelariScrollView {
        id: scroll

        x: VelariInset.content - VelariInset.small
        width: parent.width - x - VelariInset.minimum // the scroll bar lies in the margin
        anchors.top: header.bottom
        anchors.bottom: foot.top
        anchors.topMargin: VelariGap.group
        anchors.bottomMargin: VelariGap.group

        Column {
            id: all

            x: VelariInset.small
            width: root.width - 2 * VelariInset.content
            topPadding: VelariInset.small
            bottomPadding: VelariInset.small
            spacing: VelariGap.group

            Text {
                objectName: "trialPrompt"
                width: parent.width
                visible: text !== ""
                text: root.trial.prompt
                textFormat: Text.PlainText
                color: VelariTheme.text
                font: root.promptFont
                wrapMode: Text.Wrap
            }
            TrialPromptImage {
                width: parent.width
                image: root.trial.question.image
                name: root.pictureName
            }
            QuizDisclosure {
                objectName: "trialHint"
                width: parent.width
                visible: root.hint !== ""
                text: "Hinweis"

                Text {
                    width: parent.width
                    topPadding: VelariInset.compact
                    leftPadding: VelariInset.field
                    rightPadding: VelariInset.field
                    text: root.hint
                    textFormat: Text.PlainText
                    color: VelariTheme.text
                    font: VelariQuestionType.detail
                    wrapMode: Text.Wrap
                }
            }
            Column {
                id: play

                width: parent.width
                spacing: VelariGap.group
            }
        }
    }
    Column {
        id: foot

        x: VelariInset.content
        anchors.bottom: parent.bottom
        anchors.bottomMargin: VelariInset.content
        width: parent.width - 2 * x
        spacing: VelariGap.group
    }
}
