import QtQuick
import Tavvel
import VelariUI

// Lets somebody arrange a shuffled activity, and tells how much of it is right.
TrialView {
    id: root

    idealWidth: VelariSize.activityWidth
    idealHeight: VelariSize.activityHeight

    ActivityTrialController {
        id: play

        trial: root.trial
    }
    Item {
        id: header

        x: VelariInset.content
        y: VelariInset.content
        width: parent.width - 2 * x
        height: close.height

        Text {
            anchors.verticalCenter: parent.verticalCenter
            width: close.x - VelariGap.regular
            text: play.title
            color: VelariTheme.text
            font: VelariQuestionType.heading
            elide: Text.ElideRight
        }
        TrialCloseButton {
            id: close

            anchors.right: parent.right
            iconOnly: header.width < 420
            onClicked: root.closed()
        }
    }
    VelariScrollView {
        id: scroll

        x: VelariInset.content
        width: parent.width - 2 * x
        anchors.top: header.bottom
        anchors.bottom: footer.top
        anchors.margins: VelariGap.section

        Column {
            x: VelariInset.small
            width: scroll.width - 2 * x - VelariInset.label
            topPadding: VelariInset.small
            bottomPadding: VelariInset.small
            spacing: VelariGap.control

            Text {
                width: parent.width
                visible: text !== ""
                text: play.prompt
                textFormat: Text.PlainText
                color: VelariTheme.text
                font: VelariQuestionType.label
                wrapMode: Text.Wrap
            }
            TrialPromptImage {
                width: parent.width
                image: root.trial.question.image
            }
            Repeater { // another attempt has nothing of the last one
                model: [play.attempt]

                Column {
                    width: scroll.width - 2 * VelariInset.small - VelariInset.label
                    spacing: VelariGap.control

                    QuizDisclosure {
                        width: parent.width
                        visible: play.hint !== ""
                        text: "Hinweis"

                        Text {
                            width: parent.width
                            text: play.hint
                            textFormat: Text.PlainText
                            color: VelariTheme.text
                            font: VelariQuestionType.detail
                            wrapMode: Text.Wrap
                        }
                    }
                    ActivityBoard {
                        objectName: "board"
                        width: parent.width
                        enabled: !play.evaluated
                        editing: false
                        activity: ActivityController {
                            question: play.reply
                        }
                    }
                }
            }
        }
    }
    Item {
        id: footer

        x: VelariInset.content
        anchors.bottom: parent.bottom
        anchors.bottomMargin: VelariInset.content
        width: parent.width - 2 * x
        height: shuffle.height

        VelariActionStyle {
            id: shuffle

            objectName: "again"
            text: "Neu mischen"
            symbol: "shuffle"
            onClicked: play.shuffle()
        }
        VelariActionStyle {
            objectName: "check"
            anchors.right: parent.right
            visible: !play.evaluated
            text: "Auswerten"
            enabled: play.complete
            onClicked: play.evaluate()
        }
        Text {
            objectName: "verdict"
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            visible: play.evaluated
            text: play.result
            color: play.perfect ? VelariTheme.success : VelariTheme.text
            font: VelariQuestionType.headingMetric

            Accessible.role: Accessible.AlertMessage
            Accessible.name: text
        }
    }
}
