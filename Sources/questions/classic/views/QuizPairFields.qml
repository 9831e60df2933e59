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
    FontMetrics {
        id: letters

        font: VelariQuestionType.label
    }
    Item {
        width: parent.width
        height: Math.max(add.height, title.height)

        VelariText {
            id: title

            anchors.verticalCenter: parent.verticalCenter
            width: add.x - VelariGap.regular
            text: root.examples ? "Beispiele · " + pairs.count + "/" + root.most : "Begriff und Definition"
            color: VelariTheme.text
            font: VelariQuestionType.detailLabel
            wrapMode: Text.Wrap
        }
        VelariActionStyle {
            id: add

            objectName: "addPair"
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            text: root.examples ? "Beispiel ergänzen" : "Paar ergänzen"
            symbol: "plus"
            enabled: pairs.count < root.most
            onClicked: {
                pairs.add()
                rows.itemAt(pairs.count - 1).forceActiveFocus(Qt.TabFocusReason)
            }
        }
    }
    VelariRowRepeater {
        id: rows

        model: pairs

        FocusScope {
            id: pair

            required property QuizDefinitionController row
            required property int index
            readonly property alias first: term
            readonly property real room: width - remove.width - VelariGap.regular
            readonly property real half: (room - link.width - 2 * VelariGap.regular) / 2
            readonly property bool narrow: half < 2 * VelariInset.field + 8 * letters.averageCharacterWidth // one below the other

            width: parent.width
            height: narrow ? term.implicitHeight + definition.implicitHeight : Math.max(term.implicitHeight, definition.implicitHeight)

            QuizField {
                id: term

                objectName: "term"
                width: pair.narrow ? pair.room : pair.half
                height: pair.narrow ? implicitHeight : parent.height
                focus: true
                title: root.examples ? "Eingabe" : "Begriff"
                spoken: title + " " + (pair.index + 1)
                target: pair.row
                property: "term"
                onSubmitted: definition.forceActiveFocus(Qt.TabFocusReason)
            }
            VelariIcon {
                id: link

                anchors.verticalCenter: definition.verticalCenter
                x: pair.narrow ? VelariInset.field : term.width + VelariGap.regular
                symbol: root.examples ? "arrow.right" : "link"
                font: VelariQuestionType.label
                color: VelariTheme.muted
            }
            QuizField {
                id: definition

                objectName: "definition"
                x: link.x + link.width + (pair.narrow ? 0 : VelariGap.regular)
                y: pair.narrow ? term.height : 0
                width: pair.narrow ? pair.room - x : pair.half
                height: pair.narrow ? implicitHeight : parent.height
                title: root.examples ? "Ausgabe" : "Definition"
                spoken: title + " " + (pair.index + 1)
                target: pair.row
                property: "definition"
                onSubmitted: rows.itemAt(pair.index + 1)?.first.forceActiveFocus(Qt.TabFocusReason)
            }
            VelariActionStyle {
                id: remove

                objectName: "removePair"
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                text: "Paar entfernen"
                symbol: "minus.circle"
                iconOnly: true
                destructive: true
                enabled: pairs.count > 2
                onClicked: pairs.remove(pair.row)

                Accessible.name: "Paar " + (pair.index + 1) + " entfernen"
            }
        }
    }
}
