import QtQuick
import Tavvel
import VelariUI

// The gaps of a cloze: first its words are chosen in the prompt, then each can have further spellings.
Column {
    id: root

    required property QuestionController question
    property bool selecting: false // the prompt shows its words to choose from

    signal selectionToggled

    spacing: VelariGap.row

    QuizGapRows {
        id: gaps

        question: root.question
    }
    QuizPromptWords {
        id: words

        question: root.question
    }
    Item {
        width: parent.width
        height: choose.height

        VelariActionStyle {
            id: choose

            objectName: "selectWords"
            text: root.selecting ? "Auswahl abschließen" : "Wörter auswählen"
            symbol: root.selecting ? "pencil" : "hand.tap"
            enabled: root.selecting || words.count > 0
            onClicked: root.selectionToggled()
        }
        VelariText {
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            text: root.question.summary
            color: VelariTheme.muted
            font: VelariQuestionType.detail
        }
    }
    VelariText {
        width: parent.width
        visible: root.selecting
        text: gaps.count < gaps.limit ? "Wort anklicken, um eine Lücke zu setzen oder zu entfernen."
                                      : "Maximal 128 Lücken. Klicke eine Markierung an, um sie zu entfernen."
        color: VelariTheme.muted
        font: VelariQuestionType.caption
        wrapMode: Text.Wrap
    }
    VelariRowRepeater {
        model: root.selecting ? null : gaps
        last: choose

        FocusScope {
            id: gap

            required property QuizGapController row

            width: parent.width
            height: solution.height

            QuizSolutionFields {
                id: solution

                width: parent.width - remove.width - VelariGap.regular
                solution: gap.row.solution
                label: "Lösung: " + gap.row.solution.primary
                fixed: true
            }
            VelariActionStyle {
                id: remove

                anchors.right: parent.right
                focus: true
                text: "Lücke entfernen"
                symbol: "minus.circle"
                iconOnly: true
                destructive: true
                onClicked: gap.row.remove()

                Accessible.description: gap.row.solution.primary
            }
        }
    }
}
