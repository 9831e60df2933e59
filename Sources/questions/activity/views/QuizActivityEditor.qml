import QtQuick
import Tavvel
import VelariUI

// Writes what players put in order, rank, pair up or sort, and arranges it as it is right.
QuizEditor {
    id: root

    // Whoever adds a row wants to write it.
    function write(row: ActivityRow, within: Item): bool {
        if (within instanceof ActivityLabel && within.row === row) {
            within.forceActiveFocus(Qt.TabFocusReason)
            return true
        }
        return Array.from(within.children).some(child => write(row, child))
    }

    component Problem: VelariText {
        width: root.width
        visible: text !== ""
        color: VelariTheme.warning
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap
    }

    ActivityController {
        id: solution

        question: root.question
    }
    Item {
        width: parent.width
        height: buttons.height

        VelariText {
            anchors.verticalCenter: parent.verticalCenter
            width: buttons.x - VelariGap.regular
            text: "Lösung · " + solution.items.count + "/" + solution.itemLimit
            color: VelariTheme.inks[root.question.color]
            font: VelariQuestionType.heading
            elide: Text.ElideRight
        }
        Row {
            id: buttons

            readonly property bool narrow: root.width < 420 * Surroundings.textScale

            anchors.right: parent.right
            spacing: VelariGap.compact

            VelariActionStyle {
                objectName: "append"
                text: solution.kind === ActivityKind.pairs ? "Paar ergänzen" : "Element ergänzen"
                symbol: "plus"
                iconOnly: buttons.narrow
                enabled: solution.items.count < solution.itemLimit
                onClicked: {
                    solution.append()
                    root.write(solution.items.at(solution.items.count - 1), board)
                }
            }
            TrialButton {
                id: play

                question: root.question
                problem: solution.readinessHint
                iconOnly: buttons.narrow
            }
        }
    }
    Problem {
        text: solution.problem
    }
    Column {
        width: parent.width
        visible: solution.kind === ActivityKind.ranking && solution.maximumTop > 0
        spacing: root.spacing

        QuizStepper {
            width: parent.width
            visible: solution.validTop
            title: "Top, aus " + solution.items.count
            text: "Top " + solution.top + " aus " + solution.items.count
            value: solution.top
            from: 1
            to: solution.maximumTop
            onMoved: newValue => solution.top = newValue
        }
        VelariActionStyle {
            readonly property int offered: Math.min(solution.maximumTop, 3)

            visible: !solution.validTop
            text: "Top " + offered + " verwenden"
            onClicked: solution.top = offered
        }
        QuizModePicker {
            width: parent.width
            first: "Nur Auswahl"
            second: "Mit Rangfolge"
            selection: solution.ordered
            onPicked: second => solution.ordered = second
        }
    }
    ActivityBoard {
        id: board

        objectName: "board"
        width: parent.width
        opacity: play.opened ? 0 : 1
        activity: solution
        editing: true
    }
    Problem { // it comes and goes while somebody writes 1 and 10: what they write in stays where it is
        objectName: "repeatProblem"
        text: solution.repeatProblem
    }
}
