import QtQuick
import Tavvel
import VelariUI

// The elements of a question as links of a chain. Those that don't belong are taken out, and hang below it then.
Column {
    id: root

    required property QuestionController question

    readonly property int columns: Math.min(answers.count, 4)

    spacing: VelariGap.group

    QuizExclusionController {
        id: round

        question: root.question
    }
    QuizLogicController {
        id: logic

        question: root.question
    }
    QuizVisualController {
        id: visual

        question: root.question
    }
    QuizAnswerRows {
        id: answers

        question: root.question
    }

    VelariSpinner {
        visible: round.checking
        text: "Bilder prüfen …"
    }
    VelariText {
        objectName: "pictureProblem"
        width: parent.width
        visible: text !== ""
        text: round.problem
        color: VelariTheme.text
        font: VelariQuestionType.body
        wrapMode: Text.Wrap
    }
    Column {
        width: parent.width
        visible: !round.checking && round.problem === ""
        spacing: VelariGap.group

        VelariText {
            objectName: "progress"
            width: parent.width
            text: round.removed.length + " von " + round.expected + " ausgeschlossen · " + answers.count + " Elemente"
            color: VelariTheme.muted
            font: VelariTypography.digits(VelariQuestionType.detail)
            wrapMode: Text.Wrap
        }
        Grid {
            width: parent.width
            columns: root.columns
            verticalItemAlignment: Grid.AlignVCenter // the chain is one line
            rowSpacing: VelariGap.wideRow
            bottomPadding: 22

            Repeater {
                model: answers

                QuizExclusionLink {
                    required property QuizAnswerController row
                    required property int index

                    objectName: "link"
                    focus: index === 0
                    width: root.width / root.columns
                    text: logic.images ? "Bild " + (index + 1) : row.text
                    picture: logic.images && visual.places > index ? visual.assets.at(index).picture : undefined
                    out: round.removed.includes(index)
                    onClicked: round.toggle(index)
                }
            }
        }
        Item {
            width: parent.width
            height: Math.max(again.height, evaluate.height, verdict.height)

            VelariActionStyle {
                id: again

                objectName: "reset"
                text: "Zurücksetzen"
                symbol: "arrow.counterclockwise"
                onClicked: round.restart()
            }
            VelariActionStyle {
                id: evaluate

                objectName: "evaluate"
                anchors.right: parent.right
                visible: !round.evaluated
                text: "Auswerten"
                symbol: "checkmark.circle"
                enabled: round.complete
                onClicked: {
                    if (activeFocus) // it goes
                        again.forceActiveFocus(Qt.TabFocusReason)
                    round.evaluate()
                }
            }
            VelariLabel {
                id: verdict

                objectName: "verdict"
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                visible: round.evaluated
                text: round.correct ? "Richtig" : "Nicht ganz"
                symbol: round.correct ? "checkmark.circle.fill" : "xmark.circle"
                color: VelariTheme.verdict(round.correct)
                font: VelariQuestionType.heading

                VelariNews.text: text
                Accessible.role: Accessible.StaticText
                Accessible.name: text
            }
        }
    }
}
