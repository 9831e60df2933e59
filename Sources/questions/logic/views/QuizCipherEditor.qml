import QtQuick
import Tavvel
import VelariUI

// A word that players get enciphered, or with its letters shuffled.
QuizEditor {
    id: root

    QuizCipherController {
        id: secret

        question: root.question
    }
    QuizTextSolutionController {
        id: solution

        question: root.question
    }

    Column {
        width: parent.width
        visible: !secret.anagram
        spacing: root.spacing

        QuizSelectionGroup {
            id: methods

            width: parent.width

            Accessible.role: Accessible.Grouping
            Accessible.name: "Geheimschrift"

            Repeater {
                model: QuizCipherMethod.all

                QuizSelection {
                    required property int modelData

                    objectName: "method"
                    group: methods
                    text: QuizCipherMethod.title(modelData)
                    tint: VelariTheme.groupColors[modelData]
                    selected: secret.method === modelData
                    onClicked: secret.method = modelData
                }
            }
        }
        QuizStepper {
            objectName: "shift"
            width: parent.width
            visible: secret.method === QuizCipherMethod.caesar
            title: "Verschiebung"
            value: secret.shift
            from: 1
            to: 25
            onMoved: newValue => secret.shift = newValue
        }
        VelariSwitch {
            objectName: "showShift"
            width: parent.width
            visible: secret.method === QuizCipherMethod.caesar
            text: "Verschiebung im Spiel anzeigen"
            font: VelariQuestionType.detailLabel
            checked: secret.showShift
            onToggled: secret.showShift = checked
        }
        QuizInstruction {
            width: parent.width
            instruction: QuizCipherMethod.instruction(secret.method)
            example: QuizCipherMethod.example(secret.method)
            font: VelariQuestionType.detail
        }
    }
    QuizField {
        id: word

        objectName: "solution"
        width: parent.width
        title: "Lösungswort"
        target: solution
        property: "primary"
    }
    VelariLabel {
        objectName: "wordProblem"
        width: parent.width
        visible: text !== ""
        text: secret.problem
        symbol: "exclamationmark.triangle"
        color: VelariTheme.danger
        font: VelariQuestionType.caption
        wrapMode: Text.Wrap

        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }
    QuizInstruction {
        width: parent.width
        visible: secret.problem === ""
        instruction: secret.anagram ? "Im Spiel setzt du die gemischten Buchstaben zum Lösungswort zusammen."
                                    : "Bis zu 48 Buchstaben nach Umschreibung."
        example: secret.anagram ? "Bis zu 25 Buchstaben, auch Ä, Ö, Ü und ß." : "Ä → AE, Ö → OE, Ü → UE, ß → SS."
    }
    CipherSample {
        width: parent.width
        visible: secret.puzzle !== ""
        cipher: secret
    }
    Item {
        width: parent.width
        height: tryOut.height
        visible: secret.puzzle !== ""

        VelariActionStyle {
            objectName: "mix"
            visible: secret.anagram && secret.puzzle.length > 2
            text: "Mischen"
            symbol: "shuffle"
            onClicked: secret.mix()
        }
        TrialButton {
            id: tryOut

            anchors.right: parent.right
            question: root.question
        }
    }
    VelariLabel {
        width: parent.width
        visible: secret.anagram && word.length === 0
        text: "Beispiel im Spiel    " + "R T U M   →   TURM".replace(/ /g, "\u00a0") // on one line
        symbol: "shuffle"
        color: VelariTheme.action
        font: VelariQuestionType.heading
        wrapMode: Text.Wrap

        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }
}
