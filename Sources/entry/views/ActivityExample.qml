import QtQuick
import Tavvel
import VelariUI

// An activity at work: newcomers try it, or read what it is, and go on from there.
Column {
    id: root

    required property FirstChoiceController choice
    required property real title // size of the largest texts of the entry, in pixels

    readonly property firstExample example: choice.example
    readonly property color accent: example.accent
    readonly property Item next: proceed.item // the button that leads on, as soon as it is there
    readonly property Item question: asked
    readonly property string news: { // the keyboard goes to a question that can be answered, or else past all this
        const texts = example.answered ? example.told
                    : example.activity >= 0 && example.answers.length === 0 ? [example.question + ".", ...example.told] : []
        return texts.join(" ").replace(/\n/g, " ")
    }

    onNewsChanged: Surroundings.announce(news)

    spacing: VelariGap.block
    opacity: choice.exampleOpacity
    enabled: example.activity === choice.selected
    transform: Translate {
        y: root.choice.exampleOffset
    }

    VelariLabel {
        width: parent.width
        text: root.example.title
        symbol: root.example.symbol
        color: root.accent
        font: VelariTypography.pageTitle
        alignment: Qt.AlignHCenter

        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }
    BrokenText {
        id: asked

        width: parent.width
        lines: root.example.question
        color: EntryInk.text
        font: VelariTypography.entryHeading(root.title * 0.64)

        Accessible.role: Accessible.Heading
        Accessible.focusable: true
    }
    Column {
        width: parent.width
        spacing: VelariGap.compact
        visible: root.example.told.length > 0

        Repeater {
            model: root.example.told

            BrokenText {
                required property string modelData

                width: parent.width
                lines: modelData
                color: EntryInk.text
                font: root.example.answered ? VelariTypography.pageLabel : VelariTypography.page
            }
        }
    }
    Grid { // below each other where there is no room beside each other
        id: answers

        readonly property real inRow: root.example.answers.reduce(
            (sum, answer) => sum + Math.max(VelariSize.moduleRow, letters.advanceWidth(answer) + 2 * VelariInset.card), 0)
            + (root.example.answers.length - 1) * columnSpacing

        anchors.horizontalCenter: parent.horizontalCenter
        visible: root.example.answers.length > 0
        columns: inRow <= root.width ? 3 : 1
        columnSpacing: VelariGap.control
        rowSpacing: VelariGap.control
        horizontalItemAlignment: Grid.AlignHCenter

        FontMetrics {
            id: letters

            font: VelariTypography.questionLargeHeading
        }
        Repeater {
            model: root.example.answers

            PaperButton {
                required property string modelData

                objectName: "answer " + modelData
                implicitWidth: Math.max(VelariSize.moduleRow, implicitContentWidth + leftPadding + rightPadding)
                horizontalPadding: VelariInset.card
                text: modelData
                accent: root.accent
                font: VelariTypography.questionLargeHeading
                onClicked: root.choice.tryAnswer(modelData)
            }
        }
    }
    Loader {
        id: proceed

        anchors.horizontalCenter: parent.horizontalCenter
        active: root.example.activity >= 0 && root.example.answers.length === 0
        visible: active
        sourceComponent: PaperButton {
            objectName: "proceed"
            text: "Weiter"
            symbol: "arrow.right"
            accent: root.accent
            filled: true
            onClicked: root.choice.proceed()
        }
    }
}
