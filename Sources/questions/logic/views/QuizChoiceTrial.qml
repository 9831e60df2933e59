import QtQuick
import Tavvel
import VelariUI

// Tries a question whose answer is chosen or typed, as often as one likes. What is read before answering stands in
// `material`.
QuizLogicTrial {
    id: root

    property alias material: before.data

    property QuizAnswerController chosen
    property string reply
    property bool judged: false // what has been typed
    readonly property bool typed: !attempt.chooses
    readonly property bool answered: typed ? judged : chosen !== null
    readonly property bool correct: typed ? solution.accepts(reply) : answered && chosen.correct

    function judge(): void {
        judged = reply.trim() !== ""
    }
    function showVerdict(): void {
        if (answered)
            show(verdict)
    }

    onChosenChanged: {
        verdict.VelariNews.tellAgain()
        Qt.callLater(showVerdict)
    }
    onJudgedChanged: Qt.callLater(showVerdict)

    QuizTextSolutionController {
        id: solution

        question: root.trial.question
    }
    TrialAttempt {
        id: attempt

        trial: root.trial
    }
    QuizLogicController {
        id: logic

        question: root.trial.question
    }
    Column {
        id: before

        width: parent.width
        visible: children.length > 0
        spacing: VelariGap.row
    }
    QuizAnswerGrid {
        width: parent.width
        visible: !root.typed
        columns: 2
        rowSpacing: VelariGap.row

        QuizAnswerRows {
            id: answers

            question: root.trial.question
        }
        Repeater {
            model: root.typed ? null : answers

            QuizSelection {
                required property QuizAnswerController row
                required property int index

                objectName: "guess"
                focus: index === 0
                text: row.text
                tint: VelariTheme.sky
                selected: root.chosen === row
                onClicked: root.chosen = row
            }
        }
    }
    QuizField {
        objectName: "reply"
        width: parent.width
        visible: root.typed
        focus: root.typed
        title: "Deine Antwort"
        text: root.reply
        onEdited: text => {
            root.reply = text
            root.judged = false
        }
        onSubmitted: root.judge()
    }
    VelariActionStyle {
        objectName: "judge"
        visible: root.typed
        text: "Antwort prüfen"
        symbol: "checkmark.circle"
        enabled: root.reply.trim() !== ""
        onClicked: root.judge()
    }
    VelariLabel {
        id: verdict

        objectName: "verdict"
        width: parent.width
        visible: root.answered
        text: root.correct ? "Richtig" : "Falsch"
        symbol: root.correct ? "checkmark.circle.fill" : "xmark.circle"
        color: VelariTheme.verdict(root.correct)
        font: VelariQuestionType.heading

        VelariNews.text: root.trial.spokenVerdict(text, root.correct)
        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }
    Repeater {
        model: root.answered ? [logic.explanation, root.trial.answerSource(root.correct)].filter(text => text.trim() !== "") : []

        VelariText {
            required property string modelData

            width: root.width - 2 * VelariInset.content
            text: modelData
            color: VelariTheme.text
            font: VelariQuestionType.detail
            wrapMode: Text.Wrap
        }
    }
}
