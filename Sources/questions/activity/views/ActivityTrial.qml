import QtQuick
import Tavvel
import VelariUI

// Lets somebody arrange a shuffled activity, and tells how much of it is right.
TrialFrame {
    id: root

    idealWidth: VelariSize.activityWidth
    idealHeight: VelariSize.activityHeight
    prompt: play.prompt
    promptFont: VelariQuestionType.label
    tallest: 150
    attempt: play.attempt

    ActivityTrialController {
        id: play

        trial: root.trial
    }
    Repeater { // another attempt has nothing of the last one
        model: [play.attempt]

        ActivityBoard {
            objectName: "board"
            width: root.column
            enabled: !play.evaluated
            editing: false
            activity: ActivityController {
                question: play.reply
            }
        }
    }

    footer: Item {
        width: parent.width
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
        VelariText {
            objectName: "verdict"
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            visible: play.evaluated
            text: play.result
            color: play.perfect ? VelariTheme.success : VelariTheme.text
            font: VelariQuestionType.headingMetric

            VelariNews.text: text
        }
    }
}
