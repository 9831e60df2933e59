import QtQuick
import Tavvel
import VelariUI

// Solves a calculation by typing the result, or with a pocket calculator. It is judged while somebody types.
Column {
    id: root

    required property QuizMathController solution
    property font taskFont: VelariQuestionType.heading

    signal judged(Item verdict)

    readonly property bool inlined: solution.mode === QuizMathMode.inlined
    readonly property bool calculates: solution.mode === QuizMathMode.calculator

    property string reply

    spacing: VelariGap.row
    onReplyChanged: verdict.VelariNews.tellAgain()

    Flow {
        width: parent.width
        spacing: VelariGap.inlineGap

        VelariText {
            objectName: "task"
            width: Math.min(VelariTextWidth.of(text, font), parent.width)
            height: root.inlined ? Math.max(implicitHeight, field.implicitHeight) : implicitHeight
            visible: text !== ""
            text: root.inlined && root.solution.detected !== "" ? root.solution.prompt.replace(/^[ =?\n]+|[ =?\n]+$/g, "") + " ="
                                                                : root.solution.prompt
            color: VelariTheme.text
            font: root.taskFont
            verticalAlignment: Text.AlignVCenter
            wrapMode: Text.Wrap

            Accessible.name: root.solution.prompt // as a panel says it
        }
        QuizField {
            id: field

            objectName: "answer"
            width: root.inlined ? 100 * Math.max(1, Surroundings.textScale) : parent.width
            visible: !root.calculates
            focus: visible
            title: root.inlined ? "Ergebnis" : "Deine Antwort"
            numeric: true
            target: root
            property: "reply"
        }
    }
    Loader {
        width: parent.width
        focus: active
        active: root.calculates
        visible: active
        sourceComponent: QuizMathCalculator {
            onResultChanged: root.reply = result
        }
    }
    Item {
        width: parent.width
        height: verdict.visible || root.calculates ? verdict.implicitHeight : 0 // the keys stay where they are

        QuizVerdict {
            id: verdict

            readonly property bool judges: root.solution.reads(root.reply)

            width: parent.width
            visible: root.reply !== ""
            correct: root.solution.value !== "" && root.solution.accepts(root.reply)
            text: !judges ? "Eine Zahl ohne Einheit eingeben."
                : correct ? ["Richtig", root.solution.fraction].filter(Boolean).join(" · ") : "Noch nicht richtig"
            symbol: correct ? "checkmark.circle" : judges ? "xmark.circle" : ""
            onVisibleChanged: {
                if (!visible)
                    return
                root.forceLayout()
                root.judged(verdict)
            }
        }
    }
}
