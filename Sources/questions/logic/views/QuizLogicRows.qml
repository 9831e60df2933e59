import QtQuick
import Tavvel
import VelariUI

// The elements of a sequence, or the clues of a puzzle.
Column {
    id: root

    required property QuestionController question
    property bool clues: false

    readonly property string name: clues ? "Hinweis" : "Element"
    readonly property int least: clues ? 1 : 2
    readonly property int most: 10

    spacing: VelariGap.compact

    QuizLogicRowList {
        id: entries

        question: root.question
    }
    VelariText {
        objectName: "rowCount"
        width: parent.width
        text: (root.clues ? "Hinweise" : "Folge") + " · " + entries.count + "/" + root.most
        color: VelariTheme.text
        font: VelariTypography.digits(VelariQuestionType.detailLabel)
        wrapMode: Text.Wrap
    }
    VelariRowRepeater {
        id: rows

        model: entries
        last: add

        FocusScope {
            id: entry

            required property QuizLogicRowController row
            required property int index
            readonly property alias first: text

            width: parent.width
            height: text.implicitHeight

            QuizField {
                id: text

                objectName: "row"
                width: remove.x - VelariGap.regular
                focus: true
                title: root.name + " " + (entry.index + 1)
                target: entry.row
                property: "text"
                onSubmitted: rows.itemAt(entry.index + 1)?.first.forceActiveFocus(Qt.TabFocusReason)
            }
            VelariActionStyle {
                id: remove

                objectName: "removeRow"
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                text: "Eintrag " + (entry.index + 1) + " entfernen"
                symbol: "minus.circle"
                iconOnly: true
                destructive: true
                enabled: entries.count > root.least
                onClicked: entries.remove(entry.row)
            }
        }
    }
    VelariActionStyle {
        id: add

        objectName: "addRow"
        text: root.name + " ergänzen"
        symbol: "plus"
        enabled: entries.count < root.most
        onClicked: {
            entries.fill(entries.count + 1)
            rows.itemAt(entries.count - 1).forceActiveFocus(Qt.TabFocusReason)
        }
    }
}
