import QtQuick
import Tavvel
import VelariUI

// The task that a learner works on, with the verdict on the last answer above it and what helps below.
Column {
    id: root

    required property LearningPracticeController practice
    required property bool compact
    property bool drawing: false // the answer is written by hand
    property real room: 0 // the height that there is for all of it
    property bool showsHelp: true // help that is there is also seen

    readonly property LearningSession session: practice.session
    readonly property string help: showsHelp ? [practice.helpTitle].concat(practice.helpLines).join("\n") : ""

    readonly property real lineWidth: 760 * Math.max(1, Surroundings.textScale) // at most, of all that is read

    readonly property alias answer: answer
    readonly property alias issue: issue

    property string toldHelp // which stays open over several answers

    signal helpToggled(bool shown)

    function enter(): void {
        answer.forceActiveFocus(Qt.OtherFocusReason)
    }
    function tell(): void { // what became of the last answer, what helps, and what is asked now
        const said = [practice.judged ? outcome.Accessible.name : "", help !== toldHelp ? help : "", instruction.text,
                      practice.calculates ? prompt.Accessible.name : ""]
        toldHelp = help
        Surroundings.announce(said.filter(text => text !== "").join("\n"))
    }

    component Heading: Text {
        textFormat: Text.PlainText
        color: VelariTheme.text
        font.pixelSize: VelariTypography.display.pixelSize
        font.family: VelariTypography.display.family
        font.weight: Font.DemiBold
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap

        Accessible.role: Accessible.Heading
        Accessible.name: text
    }

    spacing: VelariGap.block

    Column {
        id: outcome

        objectName: "verdict"
        x: Math.round((parent.width - width) / 2)
        width: Math.min(Math.max(verdict.implicitWidth, VelariTextWidth.of(feedback.text, feedback.font)), root.lineWidth, parent.width)
        visible: root.practice.judged
        spacing: VelariGap.caption

        Accessible.role: Accessible.StaticText
        Accessible.name: verdict.text + (feedback.text ? ". " + feedback.text : "")

        VelariLabel {
            id: verdict

            width: parent.width
            text: root.practice.correct ? "Letzte Antwort richtig" : "Letzte Antwort noch nicht richtig"
            symbol: root.practice.correct ? "checkmark.circle.fill" : "arrow.counterclockwise.circle"
            color: VelariTheme.verdict(root.practice.correct)
            font: VelariTypography.detailEmphasis
        }
        Text {
            id: feedback

            objectName: "feedback"
            width: parent.width
            visible: text !== ""
            text: root.practice.feedback
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: VelariTypography.body
            wrapMode: Text.Wrap
        }
    }
    Column {
        id: card

        objectName: "task"
        width: parent.width
        topPadding: VelariInset.content
        bottomPadding: VelariInset.content
        spacing: VelariGap.section

        readonly property real room: width - 2 * VelariInset.content

        Heading {
            id: instruction

            objectName: "instruction"
            x: (card.width - width) / 2
            width: Math.min(card.room, root.lineWidth)
            text: root.practice.calculates ? root.practice.instruction : root.practice.prompt
        }
        Item { // the answer stands beside a calculation, and else below what it is about
            id: work

            readonly property bool beside: root.practice.calculates && !root.compact && !root.drawing
            readonly property real room: card.room - (beside ? answer.width + VelariGap.section : 0)
            readonly property real line: Math.max(prompt.height, answer.height)
            readonly property real below: root.practice.calculates ? prompt.height + VelariGap.section : 0

            x: VelariInset.content
            width: card.room
            height: beside ? line : answer.y + answer.height

            LearningPrompt {
                id: prompt

                objectName: "prompt"
                x: Math.round((work.room - width) / 2)
                y: work.beside ? Math.round((work.line - height) / 2) : 0
                width: Math.min(implicitWidth, work.room)
                height: implicitHeight
                visible: root.practice.calculates
                text: root.practice.prompt
                omitQuestion: !root.drawing
            }
            FractionInk {
                id: ink

                objectName: "ink"
                y: work.below
                width: parent.width
                height: root.drawing ? Math.max(152, root.room - 360 - (root.practice.calculates ? 124 : 0)) : 0
                visible: root.drawing
                enabled: !root.session.busy
                hand: FractionHand {
                    surroundings: Surroundings
                    session: root.session
                    drawing: root.drawing
                }
            }
            VelariTextField {
                id: answer

                // Then the cursor stands before what is asked for, not in the midst of it.
                readonly property bool empty: length === 0 && !preeditText
                readonly property real breadth: Math.min(card.room, (work.beside ? 188 : 286) * Math.max(1, Surroundings.textScale))

                objectName: "answer"
                focus: true // also of a task that came while nobody saw it
                x: Math.round(work.beside ? prompt.x + prompt.width + VelariGap.section : (work.width - width) / 2)
                y: work.beside ? Math.round((work.line - height) / 2)
                               : work.below + (root.drawing ? ink.height + VelariGap.section : 0)
                width: breadth
                padding: VelariInset.card
                leftPadding: empty ? Math.max(rightPadding, (breadth - hint.advanceWidth) / 2) : rightPadding
                rightPadding: VelariInset.field
                placeholderText: root.practice.field || "Antwort"
                text: root.session.answer
                font: VelariTypography.digits(VelariTypography.pageTitle)
                horizontalAlignment: empty ? TextInput.AlignLeft : TextInput.AlignHCenter
                readOnly: root.session.busy // disabled, it would lose the keyboard
                onTextEdited: root.session.answer = text

                Accessible.name: root.practice.answerLabel

                background: VelariPlate {
                    radius: VelariTheme.radius
                    color: VelariTheme.opaqueGlass
                    lineWidth: VelariStroke.focus
                    line: Qt.alpha(VelariTheme.sky, answer.activeFocus ? 1 : 0.3)
                }

                TextMetrics {
                    id: hint

                    font: answer.font
                    text: answer.placeholderText
                }
            }
        }
        VelariPrimaryStyle {
            objectName: "check"
            x: (card.width - width) / 2
            width: Math.max(124, implicitWidth)
            text: "Prüfen"
            symbol: "checkmark"
            ink: VelariTheme.sky
            font: VelariTypography.sectionTitle
            enabled: root.practice.canSubmit
            onClicked: root.session.submit()
        }
        VelariLabel {
            id: issue

            objectName: "inputIssue"
            x: (card.width - width) / 2
            width: Math.min(implicitWidth, card.room)
            visible: text !== ""
            text: root.session.inputIssue
            symbol: "exclamationmark.triangle"
            font: VelariTypography.detail
            wrapMode: Text.Wrap

            VelariNews.text: text
            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
    }
    Column {
        objectName: "help"
        x: Math.round((parent.width - width) / 2)
        width: Math.min(Math.max(choices.implicitWidth, ...[suggestion, deferred].map(note => VelariTextWidth.of(note.text, note.font))), parent.width)
        spacing: VelariGap.control
        enabled: !root.session.busy

        VelariText {
            id: suggestion

            objectName: "suggestion"
            width: parent.width
            visible: text !== ""
            text: root.practice.suggestion && "Vorschlag für dich · " + root.practice.suggestion
            color: VelariTheme.text
            font: VelariTypography.heading
            wrapMode: Text.Wrap
        }
        VelariActionRow {
            id: choices

            x: (parent.width - width) / 2
            width: Math.min(implicitWidth, parent.width)
            spacing: VelariGap.control

            Repeater {
                model: root.practice.aids

                VelariActionStyle {
                    id: aid

                    required property practiceAid modelData

                    readonly property bool active: root.practice.helpKind === modelData.kind

                    objectName: modelData.kind
                    height: Math.max(44, implicitHeight)
                    horizontalPadding: VelariInset.panel
                    text: modelData.title
                    symbol: modelData.symbol
                    ink: VelariTheme.sky
                    font: VelariTypography.detailEmphasis
                    radius: height / 2
                    checkable: true
                    checked: active && root.showsHelp
                    onClicked: {
                        root.helpToggled(active ? !root.showsHelp : true)
                        if (!active)
                            root.session.help(modelData.kind)
                        else if (root.showsHelp)
                            Surroundings.announce(root.help)
                    }

                    background: VelariPlate {
                        radius: height / 2
                        color: VelariTheme.opaqueGlass
                        lineWidth: aid.active && root.showsHelp ? 1 : 0
                        line: VelariTheme.sky
                    }
                }
            }
        }
        VelariText {
            id: deferred

            objectName: "deferred"
            width: parent.width
            visible: text !== ""
            text: root.practice.deferred
            color: VelariTheme.muted
            font: VelariTypography.detail
            wrapMode: Text.Wrap
        }
    }
}
