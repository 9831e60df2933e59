import QtQuick
import QtQuick.Layouts
import Tavvel
import VelariUI

// Plays a sequence of values: is the next one higher or lower?
Column {
    id: root

    required property QuestionController question

    signal judged(Item verdict)

    function guess(higher: bool): void {
        round.guess(higher)
        if (!round.judged)
            return
        forceLayout()
        next.forceActiveFocus(Qt.TabFocusReason)
        judged(verdict)
    }

    spacing: VelariGap.section
    visible: round.valid

    QuizComparisonRound {
        id: round

        question: root.question
    }
    component Compared: VelariText {
        Layout.fillWidth: true
        Layout.preferredWidth: 1
        color: VelariTheme.text
        font: VelariTypography.digits(VelariQuestionType.heading)
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
    }

    RowLayout {
        width: parent.width
        spacing: VelariGap.row

        VelariNews.text: round.further

        Compared {
            objectName: "reference"
            text: round.reference
        }
        Compared {
            objectName: "compared"
            text: round.compared
        }
    }
    QuizAnswerGrid {
        width: parent.width
        visible: !round.judged
        columns: 2
        leastWidth: 40 + 12 * letters.averageCharacterWidth
        rowSpacing: VelariGap.compact

        FontMetrics {
            id: letters

            font: VelariQuestionType.detailLabel
        }
        QuizSelection {
            id: higher

            objectName: "higher"
            focus: true
            text: "B ist höher"
            mark: "arrow.up.circle.fill"
            tint: VelariTheme.lagoon
            onClicked: root.guess(true)
        }
        QuizSelection {
            objectName: "lower"
            text: "B ist niedriger"
            mark: "arrow.down.circle.fill"
            tint: VelariTheme.apricot
            onClicked: root.guess(false)
        }
    }
    QuizVerdict {
        id: verdict

        width: parent.width
        visible: round.judged
        correct: round.correct
        text: correct ? "Richtig" : "Falsch"

        VelariNews.text: text + ". " + round.compared // whose number is seen now
    }
    VelariActionStyle {
        id: next

        objectName: "next"
        visible: round.judged
        text: round.last ? "Neu starten" : "Weiter"
        onClicked: {
            round.next()
            higher.forceActiveFocus(Qt.TabFocusReason)
        }
    }
}
