import QtQuick
import Tavvel
import VelariUI

// The prompt of a question in the form that its kind has.
Loader {
    id: root

    required property QuizCard card
    readonly property QuestionController question: card.question
    readonly property real leastWidth: { // in which it is still read with ease
        const word = 2 * VelariInset.field + 10 * letters.averageCharacterWidth
        return question.promptForm === PromptForm.places ? 2 * word : 1.6 * word
    }

    sourceComponent: {
        if (card.selectingWords)
            return words
        switch (question.promptForm) {
        case PromptForm.quote: return quote
        case PromptForm.places: return places
        case PromptForm.step: return step
        }
        return text
    }

    FontMetrics {
        id: letters

        font: VelariQuestionType.label
    }
    Component {
        id: text

        QuizField {
            objectName: "prompt"
            title: root.question.placeholder
            target: root.question
            property: "prompt"
            lines: root.question.promptLines
            required: root.question.promptRequired
            focus: true
        }
    }
    Component {
        id: quote

        QuizQuoteField {
            target: root.question
            property: "prompt"
            markColor: VelariTheme.inks[root.question.color]
            focus: true
        }
    }
    Component {
        id: words

        QuizWordSelection {
            objectName: "words"
            question: root.question
            focus: true
        }
    }
    Component {
        id: places

        FocusScope {
            focus: true
            implicitHeight: Math.max(from.implicitHeight, to.implicitHeight)

            QuizField {
                id: from

                objectName: "prompt"
                width: (parent.width - way.width) / 2 - VelariGap.label
                height: parent.height
                title: "Ort A"
                target: root.question
                property: "prompt"
                focus: true
            }
            VelariIcon {
                id: way

                anchors.centerIn: parent
                symbol: "arrow.right"
                font: VelariQuestionType.label
                color: VelariTheme.muted
            }
            QuizField {
                id: to

                objectName: "destination"
                anchors.right: parent.right
                width: from.width
                height: parent.height
                title: "Ort B"
                target: root.question
                property: "destination"
            }
        }
    }
    Component {
        id: step

        FocusScope {
            focus: true
            implicitHeight: rows.height

            Column { // a field for each step, whose cursor is its own
                id: rows

                width: parent.width

                Repeater {
                    model: root.card.steps.selected ? [root.card.steps.selected] : []

                    QuizField {
                        required property QuizEstimateController modelData

                        objectName: "prompt"
                        width: rows.width
                        title: "Schätzfrage " + (root.card.steps.place + 1)
                        target: modelData
                        property: "prompt"
                        lines: root.card.compact ? 1 : 2
                        focus: true
                    }
                }
            }
        }
    }
}
