import QtQuick
import Tavvel
import VelariUI

// How exactly typed answers of a question are taken.
QuizDisclosure {
    id: root

    required property QuestionController question

    text: "Antwortregeln"

    Column {
        width: parent.width
        topPadding: VelariInset.compact
        leftPadding: VelariInset.field
        rightPadding: VelariInset.field
        spacing: VelariGap.row

        readonly property real room: width - leftPadding - rightPadding

        QuizTextRulesController {
            id: rules

            question: root.question
        }
        VelariSwitch {
            width: parent.room
            text: "Groß- und Kleinschreibung beachten"
            font: VelariQuestionType.detail
            checked: rules.caseSensitive
            onToggled: rules.caseSensitive = checked
        }
        VelariSwitch {
            width: parent.room
            text: "Akzente ignorieren"
            font: VelariQuestionType.detail
            checked: rules.ignoreAccents
            onToggled: rules.ignoreAccents = checked
        }
        QuizStepper {
            width: parent.room
            title: "Tippfehler"
            value: rules.typos
            to: 10
            onMoved: newValue => rules.typos = newValue
        }
    }
}
