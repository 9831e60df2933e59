import QtQuick
import Tavvel
import VelariUI

// The answers that players choose from, with those that are right.
Column {
    id: root

    required property QuestionController question
    property bool compact: false

    readonly property bool free: !question.needsBinaryRepair && !question.fixedChoices // any texts, any number

    spacing: compact ? VelariGap.compact : VelariGap.row

    QuizAnswerRows {
        id: answers

        question: root.question
    }
    QuizAction {
        visible: root.question.needsSingleAnswer
        text: "Auf Single Choice umstellen und erste richtige Antwort behalten"
        onClicked: root.question.selectAnswerMode(QuizAnswerMode.single)
    }
    QuizAction {
        visible: root.question.lacksAnswers
        text: "Fehlende Antworten ergänzen"
        onClicked: root.question.fillAnswers()
    }
    QuizAction {
        visible: root.question.needsBinaryRepair
        text: "Antworten „Wahr“ und „Falsch“ wiederherstellen"
        onClicked: root.question.repairBinaryChoices()
    }

    Column {
        width: parent.width
        visible: !root.question.needsBinaryRepair && root.question.fixedChoices
        spacing: VelariGap.compact

        VelariText {
            text: "Richtige Antwort"
            color: VelariTheme.muted
            font: VelariQuestionType.detail
        }
        QuizSelectionGroup {
            id: fixed

            width: parent.width

            Repeater {
                model: root.question.fixedChoices ? answers : null

                QuizSelection {
                    required property QuizAnswerController row
                    required property int index

                    objectName: "choice"
                    group: fixed
                    text: row.text
                    selected: row.correct
                    tint: index === 0 ? VelariTheme.success : VelariTheme.danger
                    onClicked: row.markCorrect()
                }
            }
        }
    }

    Item {
        width: parent.width
        height: Math.max(add.height, rule.height)
        visible: root.free

        VelariText {
            id: rule

            anchors.verticalCenter: parent.verticalCenter
            width: count.x - VelariGap.regular
            text: root.question.multiple ? "Mehrere richtige Antworten möglich" : "Eine richtige Antwort"
            color: VelariTheme.muted
            font: VelariQuestionType.action
            wrapMode: Text.Wrap
        }
        VelariText {
            id: count

            anchors.verticalCenter: parent.verticalCenter
            x: add.x - width - VelariGap.regular
            text: answers.count + "/" + root.question.maximumAnswers
            color: VelariTheme.muted
            font: VelariQuestionType.captionMetric

            Accessible.name: answers.count + " von " + root.question.maximumAnswers + " Antworten"
        }
        VelariActionStyle {
            id: add

            objectName: "addAnswer"
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            text: "Antwort ergänzen"
            symbol: "plus"
            iconOnly: true
            enabled: root.question.canAddAnswer
            onClicked: {
                root.question.addAnswer()
                rows.itemAt(answers.count - 1).forceActiveFocus(Qt.TabFocusReason)
            }
        }
    }
    QuizAnswerGrid {
        width: parent.width
        visible: root.free
        columns: answers.count > 1 ? 2 : 1
        leastWidth: 2 * VelariSize.answerButton + 4 * VelariGap.inlineGap + 12 * letters.averageCharacterWidth
        rowSpacing: root.compact ? VelariGap.compact : VelariGap.row

        FontMetrics {
            id: letters

            font: VelariQuestionType.label
        }
        VelariRowRepeater {
            id: rows

            model: root.free ? answers : null

            QuizAnswerRow {
                question: root.question
                compact: root.compact
                removable: answers.count > root.question.minimumAnswers
                onSubmitted: rows.itemAt(index + 1)?.first.forceActiveFocus(Qt.TabFocusReason)
            }
        }
    }
}
