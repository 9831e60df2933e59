import QtQuick
import QtQuick.Layouts
import Tavvel
import VelariUI

// Writes the words of a word search or a crossword.
QuizEditor {
    id: root

    QuizGridController {
        id: words

        question: root.question
    }
    WordSearchFit {
        id: fit

        question: root.question
        onFits: board => play.open(board)
    }
    VelariText {
        objectName: "problem"
        width: parent.width
        visible: text !== ""
        text: words.boundsProblem
        color: VelariTheme.warning
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap
    }
    QuizStepper {
        width: parent.width
        visible: words.search
        title: "Buchstaben je Zeile und Spalte"
        text: "Raster: " + words.side + " × " + words.side
        value: words.side
        from: 8
        to: 15
        onMoved: newValue => words.side = newValue
    }
    Column {
        width: parent.width
        visible: !words.search
        spacing: VelariGap.compact

        VelariText {
            text: "Hilfswörter"
            color: VelariTheme.text
            font: VelariQuestionType.detailLabel
        }
        QuizSelectionGroup {
            id: languages

            width: parent.width

            Repeater {
                model: [[GridLanguage.automatic, "Automatisch"], [GridLanguage.de, "Deutsch"], [GridLanguage.en, "Englisch"]]

                QuizSelection {
                    required property var modelData

                    Layout.preferredWidth: implicitWidth // a narrow card has just enough room for the three
                    group: languages
                    text: modelData[1]
                    help: "Automatisch verwendet die Sprache des Spielers. Die Lösungswörter bleiben unverändert."
                    selected: words.language === modelData[0]
                    onClicked: words.language = modelData[0]
                }
            }
        }
    }
    VelariRowRepeater {
        id: rows

        model: words.entries

        FocusScope {
            id: entry

            required property QuizGridEntry row
            required property int index
            readonly property alias first: word

            function goOn(): void {
                rows.itemAt(index + 1)?.first.forceActiveFocus(Qt.TabFocusReason)
            }

            width: root.width
            height: word.height + (words.search ? 0 : clue.height + VelariGap.caption)

            QuizField {
                id: word

                readonly property bool hovered: above.hovered

                objectName: "word"
                width: (mark.visible ? mark.x : remove.x) - VelariGap.regular
                title: (words.search ? "Suchwort " : "Lösungswort ") + (entry.index + 1)
                target: entry.row
                property: "word"
                focus: true
                onSubmitted: words.search ? entry.goOn() : clue.forceActiveFocus(Qt.TabFocusReason)

                HoverHandler {
                    id: above
                }
                VelariHelp {
                    control: word
                    text: entry.row.problem || word.title
                }
            }
            VelariIcon {
                id: mark

                readonly property bool hovered: pointer.hovered

                x: remove.x - width - VelariGap.regular
                anchors.verticalCenter: word.verticalCenter
                visible: entry.row.problem !== ""
                symbol: "exclamationmark.circle"
                size: 18
                color: VelariTheme.warning

                Accessible.role: Accessible.StaticText
                Accessible.name: entry.row.problem

                HoverHandler {
                    id: pointer
                }
                VelariHelp {
                    control: mark
                    text: entry.row.problem
                }
            }
            VelariActionStyle {
                id: remove

                anchors.right: parent.right
                anchors.verticalCenter: word.verticalCenter
                text: "Wort " + (entry.index + 1) + " entfernen"
                symbol: "minus.circle"
                iconOnly: true
                destructive: true
                enabled: words.entries.count > 1
                onClicked: words.remove(entry.row)
            }
            QuizField {
                id: clue

                objectName: "clue"
                anchors.bottom: parent.bottom
                width: word.width
                visible: !words.search
                title: "Hinweis zu Wort " + (entry.index + 1)
                target: entry.row
                property: "clue"
                required: false
                onSubmitted: entry.goOn()
            }
        }
    }
    Item {
        width: parent.width
        height: add.height

        VelariActionStyle {
            id: add

            objectName: "addWord"
            text: "Wort hinzufügen"
            symbol: "plus"
            enabled: words.entries.count < words.mostWords
            onClicked: {
                words.add()
                rows.itemAt(words.entries.count - 1).forceActiveFocus(Qt.TabFocusReason)
            }
        }
        VelariText {
            anchors.right: words.search ? play.left : parent.right
            anchors.rightMargin: words.search ? VelariGap.regular : 0
            anchors.verticalCenter: parent.verticalCenter
            text: words.entries.count + "/" + words.mostWords
            color: VelariTheme.muted
            font: VelariQuestionType.caption

            Accessible.name: words.entries.count + " von " + words.mostWords + " Wörtern"
        }
        TrialButton {
            id: play

            anchors.right: parent.right
            visible: words.search
            question: root.question
            symbol: fit.failed ? "arrow.clockwise" : "play.fill"
            help: fit.failed ? "Kein Platz gefunden. Noch einmal versuchen oder Raster vergrößern." : "Spielprobe starten"
            iconOnly: root.width < 420 * Surroundings.textScale
            start: () => fit.look()
        }
    }
}
