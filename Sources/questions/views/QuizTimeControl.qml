import QtQuick
import Tavvel
import VelariUI

// The time to answer a question, and a panel in which it is changed.
VelariActionStyle {
    id: root

    required property QuestionController question

    text: "Antwortzeit einstellen"
    help: "Antwortzeit · " + question.seconds + " Sekunden"
    ink: VelariTheme.apricot
    onClicked: {
        if (picker.active)
            picker.item.close() // which keeps what has been typed
        else
            picker.active = true
    }
    onEnabledChanged: {
        if (!enabled && picker.active) // the studio is about to save everything and end
            picker.item.close()
    }

    Accessible.description: question.seconds + " Sekunden"

    contentItem: Item {
        implicitWidth: Math.max(VelariSize.timeLabel, time.implicitWidth)
        implicitHeight: icon.height + time.height + 1

        VelariIcon {
            id: icon

            anchors.horizontalCenter: parent.horizontalCenter
            symbol: "timer"
            font: VelariQuestionType.action
            color: root.ink
        }
        Text {
            id: time

            anchors.horizontalCenter: parent.horizontalCenter
            anchors.bottom: parent.bottom
            text: QuizTimes.clock(root.question.seconds)
            color: root.labelColor
            font: VelariQuestionType.captionMetric
        }
    }

    Loader {
        id: picker

        active: false
        sourceComponent: QuizTimePicker {
            parent: root
            question: root.question
            Component.onCompleted: open()
            onClosed: picker.active = false
        }
    }
}
