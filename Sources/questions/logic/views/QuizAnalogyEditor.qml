import QtQuick
import Tavvel
import VelariUI

// Two terms, and a third one to which players find the fourth.
QuizEditor {
    id: root

    readonly property int needed: 3
    readonly property bool complete: terms.count === needed

    QuizLogicRowList {
        id: terms

        question: root.question
    }

    component Arrow: VelariIcon {
        anchors.verticalCenter: parent.verticalCenter
        symbol: "arrow.right"
        font: VelariQuestionType.label
        color: VelariTheme.muted
    }

    Grid {
        id: pairs

        readonly property real column: Math.floor((width - spacing) / 2)

        width: parent.width
        visible: root.complete
        columns: 2
        spacing: VelariGap.regular

        Repeater {
            model: root.complete ? terms : null

            Item {
                id: term

                required property QuizLogicRowController row
                required property int index
                readonly property bool leads: index !== 1 // an arrow leads on to the next

                width: pairs.column
                height: field.implicitHeight

                QuizField {
                    id: field

                    objectName: "term"
                    width: term.leads ? arrow.x - VelariGap.regular : parent.width
                    title: ["A · z. B. Sonne", "B · z. B. Tag", "C · z. B. Mond"][term.index] ?? ""
                    target: term.row
                    property: "text"
                }
                Arrow {
                    id: arrow

                    anchors.right: parent.right
                    visible: term.leads
                }
            }
        }
        Item {
            width: pairs.column
            height: open.height + 2 * VelariGap.row

            Text {
                id: open

                x: VelariInset.field
                anchors.verticalCenter: parent.verticalCenter
                text: "D · ?"
                color: VelariTheme.muted
                font: VelariQuestionType.label
            }
        }
    }
    VelariLabel {
        objectName: "termProblem"
        width: parent.width
        visible: !root.complete
        text: "Eine Analogie braucht genau drei Begriffe."
        symbol: "exclamationmark.triangle"
        color: VelariTheme.warning
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap

        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }
    Repeater {
        model: terms.count > root.needed ? terms : null

        Item {
            id: surplus

            required property QuizLogicRowController row
            required property int index

            width: parent.width
            height: Math.max(word.height, remove.height)

            VelariText {
                id: word

                anchors.verticalCenter: parent.verticalCenter
                width: remove.x - VelariGap.regular
                text: surplus.row.text
                color: VelariTheme.text
                font: VelariQuestionType.label
                wrapMode: Text.Wrap
            }
            VelariActionStyle {
                id: remove

                objectName: "removeTerm"
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                text: "Begriff entfernen"
                symbol: "minus.circle"
                destructive: true
                onClicked: terms.remove(surplus.row)

                Accessible.description: surplus.row.text
            }
        }
    }
    VelariActionStyle {
        objectName: "fillTerms"
        visible: terms.count < root.needed
        text: "Fehlende Felder ergänzen"
        symbol: "plus"
        onClicked: terms.fill(root.needed)
    }
    QuizTypedAnswer {
        width: parent.width
        question: root.question
        title: "D · z. B. Nacht"
    }
}
