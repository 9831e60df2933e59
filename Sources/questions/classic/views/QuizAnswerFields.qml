import QtQuick
import Tavvel
import VelariUI

// The answer of a question that is chosen or typed, whichever its author wants.
Column {
    id: root

    required property QuestionController question
    property bool compact: false
    property bool fixed: false // its kind decides which
    property string label: "Richtige Antwort"

    readonly property bool typed: question.answerMode === QuizAnswerMode.text
    readonly property var modes: question.offersMultiple
        ? [QuizAnswerMode.single, QuizAnswerMode.multiple, QuizAnswerMode.text] : [QuizAnswerMode.single, QuizAnswerMode.text]

    spacing: compact ? VelariGap.compact : VelariGap.row
    onTypedChanged: arrive.restart()

    QuizSelectionGroup {
        id: modes

        width: parent.width
        visible: !root.fixed

        Repeater {
            model: root.modes

            QuizSelection {
                required property int modelData

                group: modes
                text: QuizAnswerMode.title(modelData)
                tint: VelariTheme.inks[QuizAnswerMode.color(modelData)]
                selected: root.question.answerMode === modelData
                onClicked: root.question.selectAnswerMode(modelData)
            }
        }
    }
    Loader {
        id: answers

        width: parent.width
        sourceComponent: root.typed ? text : choices
        transform: Translate {
            id: lift

            y: 5 * (1 - answers.opacity)
        }

        VelariAnimation {
            id: arrive

            motion: VelariMotion.contentChange
            target: answers
            property: "opacity"
            from: 0
            to: 1
        }
    }

    Component {
        id: text

        Column {
            spacing: root.spacing

            QuizTextSolutionController {
                id: solution

                question: root.question
            }
            QuizField {
                objectName: "solution"
                width: parent.width
                title: root.label
                target: solution
                property: "primary"
            }
            QuizResponseOptions {
                width: parent.width
                question: root.question
            }
        }
    }
    Component {
        id: choices

        QuizChoiceFields {
            question: root.question
            compact: root.compact
        }
    }
}
