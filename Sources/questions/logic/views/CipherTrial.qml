import QtQuick
import Tavvel
import VelariUI

// Tries to find the word behind a cipher or an anagram, with the tools that go with it.
QuizLogicTrial {
    id: root

    readonly property bool caesar: !secret.anagram && secret.method === QuizCipherMethod.caesar

    // Whoever types on does so behind the letters that were picked.
    function write(text: string): void {
        attempt.reply = text
        reply.cursorPosition = text.length
    }

    title: "Spielprobe · " + trial.question.seconds + " Sekunden"
    promptFont: VelariTypography.section
    pictureName: "Aufgabenbild"
    hint: trial.question.hint
    idealWidth: VelariSize.cipherWidth
    idealHeight: VelariSize.cipherHeight
    grows: true // the code stays in sight while letters are picked
    Keys.onReturnPressed: attempt.check() // from wherever Return does nothing else
    Keys.onEnterPressed: attempt.check()

    QuizCipherController {
        id: secret

        question: root.trial.question
    }
    CipherAttempt {
        id: attempt

        cipher: secret
    }

    component Line: VelariText {
        width: parent.width
        color: VelariTheme.text
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap
    }

    Line {
        text: secret.anagram ? "Wähle die Buchstaben in der richtigen Reihenfolge oder tippe das Wort ein."
                             : "Gib das Originalwort mit Umlauten und ß ein. Du kannst den Versuch im Textfeld ändern."
    }
    CipherKeys {
        width: parent.width
        visible: secret.anagram
        leastWidth: VelariSize.cipherCell
        keys: attempt.tiles
        used: attempt.used
        title: (letter, index) => "Stein " + (index + 1) + ": " + letter
        onPicked: letter => root.write(attempt.reply + letter)
        onUsedUp: reply.forceActiveFocus(Qt.TabFocusReason)
    }
    CipherSample {
        width: parent.width
        visible: !secret.anagram
        cipher: secret
    }
    QuizInstruction {
        width: parent.width
        visible: !secret.anagram
        instruction: QuizCipherMethod.instruction(secret.method)
        example: QuizCipherMethod.example(secret.method)
        color: VelariTheme.text
        font: VelariQuestionType.detail
    }

    // Caesar's alphabet is turned back.
    QuizStepper {
        width: parent.width
        visible: root.caesar
        title: "Zurückdrehen"
        value: attempt.steps
        to: 25
        onMoved: newValue => attempt.steps = newValue
    }
    VelariSlider {
        objectName: "steps"
        width: parent.width
        visible: root.caesar
        value: attempt.steps
        to: 25
        step: 1
        onMoved: newValue => attempt.steps = Math.floor(newValue)

        Accessible.name: "Schritte zurück"
    }
    Line {
        objectName: "candidate"
        visible: root.caesar
        text: attempt.candidate
        textFormat: Text.PlainText
        font: VelariTypography.cipherCandidate
        wrapMode: Text.WrapAnywhere

        VelariNews.text: attempt.steps > 0 ? text : "" // as it stands, it has been read with the question
    }
    VelariActionStyle {
        objectName: "takeCandidate"
        visible: root.caesar
        text: "Als Versuch übernehmen"
        symbol: "arrow.down"
        onClicked: root.write(attempt.candidate)
    }

    // The others have a key.
    QuizInstruction {
        width: parent.width
        visible: !secret.anagram && !root.caesar
        instruction: "Suche den Code oben auf der Taste."
        example: "Ein Klick fügt den Buchstaben darunter ein."
    }
    CipherKeys {
        width: parent.width
        visible: !secret.anagram && !root.caesar
        leastWidth: secret.method === QuizCipherMethod.binary ? VelariSize.cipherBinary : VelariSize.cipherColumn
        keys: visible ? attempt.alphabet : []
        codes: attempt.codes
        title: (letter, index) => attempt.spelled(codes[index]) + " ergibt " + letter
        onPicked: letter => root.write(attempt.reply + letter)
    }

    footer: [
        Item {
            width: parent.width
            height: reply.height

            QuizField {
                id: reply

                objectName: "reply"
                width: parent.width - remove.width - VelariGap.regular
                focus: true
                title: "Deine Lösung"
                target: attempt
                property: "reply"
                required: false
                onSubmitted: attempt.check()
            }
            VelariActionStyle {
                id: remove

                objectName: "removeLast"
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                text: "Letzten Buchstaben löschen"
                symbol: "delete.left"
                iconOnly: true
                enabled: attempt.reply !== ""
                onClicked: attempt.removeLast()
                onEnabledChanged: {
                    if (!enabled && focus) // nothing is left to remove
                        reply.forceActiveFocus(Qt.TabFocusReason)
                }
            }
        },
        VelariActionRow {
            width: parent.width

            VelariActionStyle {
                objectName: "restart"
                text: "Neu starten"
                symbol: "arrow.counterclockwise"
                onClicked: {
                    attempt.restart()
                    reply.forceActiveFocus(Qt.OtherFocusReason)
                }
            }
            VelariActionStyle {
                objectName: "check"
                text: "Lösung testen"
                symbol: "checkmark.circle"
                enabled: attempt.reply !== ""
                onClicked: attempt.check()
            }
            VelariLabel {
                objectName: "verdict"
                visible: attempt.checked
                text: attempt.correct ? "Gelöst!" : "Versuch es noch einmal."
                symbol: attempt.correct ? "checkmark.circle" : "xmark.circle"
                color: VelariTheme.verdict(attempt.correct)
                font: VelariQuestionType.detailLabel

                VelariNews.text: text
                Accessible.role: Accessible.StaticText
                Accessible.name: text
            }
        }
    ]
}
