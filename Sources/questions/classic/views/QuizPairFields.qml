import QtQuick
import Tavvel
import VelariUI

// Rows of two texts: terms with what they mean, or examples of a rule with what it makes of them.
Column {
    id: root

    required property QuestionController question
    property bool examples: false

    readonly property int most: examples ? 8 : 30

    spacing: VelariGap.row

    QuizDefinitionRows {
        id: pairs

        question: root.question
    }
    Item {
        width: parent.width
        height: add.height

        Text {
            anchors.verticalCenter: parent.verticalCenter
            width: add.x - VelariGap.regular
            text: root.examples ? "Beispiele · " + pairs.count + "/" + root.most : "Begriff und Definition"
            color: VelariTheme.text
            font: VelariQuestionType.detailLabel
            elide: Text.ElideRight
        }
        VelariActionStyle {
            id: add

            objectName: "addPair"
            anchors.right: parent.right
            text: root.examples ? "Beispiel ergänzen" : "Paar ergänzen"
            symbol: "plus"
            enabled: pairs.count < root.most
            onClicked: {
                pairs.add()
                rows.itemAt(pairs.count - 1).forceActiveFocus(Qt.TabFocusReason)
            }
        }
    }
    Repeater {
        id: rows

        model: pairs

        FocusScope {
            id: pair

            required property QuizDefinitionController row
            readonly property real field: (width - link.width - remove.width - 3 * VelariGap.regular) / 2

            width: parent.width
            height: Math.max(term.implicitHeight, definition.implicitHeight)

            QuizField {
                id: term

                objectName: "term"
                width: pair.field
                height: parent.height
                focus: true
                title: root.examples ? "Eingabe" : "Begriff"
                text: pair.row.term
                onEdited: text => pair.row.term = text
            }
            VelariIcon {
                id: link

                anchors.verticalCenter: parent.verticalCenter
                x: term.width + VelariGap.regular
                symbol: root.examples ? "arrow.right" : "link"
                font: VelariQuestionType.label
                color: VelariTheme.muted
            }
            QuizField {
                id: definition

                objectName: "definition"
                x: link.x + link.width + VelariGap.regular
                width: pair.field
                height: parent.height
                title: root.examples ? "Ausgabe" : "Definition"
                text: pair.row.definition
                onEdited: text => pair.row.definition = text
            }
            VelariActionStyle {
                id: remove

                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                text: "Paar entfernen"
                symbol: "minus.circle"
                iconOnly: true
                destructive: true
                enabled: pairs.count > 2
                onClicked: pairs.remove(pair.row)
            }
        }
    }
}
