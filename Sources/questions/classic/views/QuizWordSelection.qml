import QtQuick
import Tavvel
import VelariUI

// The prompt of a cloze while its gaps are chosen: each word sets or removes one, by a click or with arrow keys and
// the space bar.
Item {
    id: root

    required property QuestionController question

    property int current: -1 // the word that the keyboard is on
    readonly property QuizPromptWords words: QuizPromptWords { // a binding that calls it names its count
        question: root.question
    }

    function toggleCurrent(event: var): void {
        if (!event.isAutoRepeat)
            words.toggle(current)
    }

    // At least as high as the field in its place, so that a click leaves the button below where it is.
    implicitWidth: well.implicitWidth
    implicitHeight: Math.max(well.implicitHeight, question.promptLines * line.height + 2 * VelariGap.row)
    activeFocusOnTab: true
    onActiveFocusChanged: {
        if (!activeFocus)
            current = -1
        else if (LastInput.byKeys())
            current = Math.max(current, 0)
    }
    Component.onCompleted: {
        if (LastInput.byKeys())
            forceActiveFocus(Qt.TabFocusReason)
    }
    Keys.onRightPressed: current = Math.min(current + 1, words.count - 1)
    Keys.onLeftPressed: current = Math.max(current - 1, 0)
    Keys.onSpacePressed: event => toggleCurrent(event)
    Keys.onReturnPressed: event => toggleCurrent(event)

    Accessible.role: Accessible.CheckBox
    Accessible.name: current < 0 ? question.prompt : words.word(current)
    Accessible.checkable: true
    Accessible.checked: words.count >= 0 && words.hasGap(current)
    Accessible.focusable: true
    Accessible.onToggleAction: words.toggle(Math.max(current, 0))

    VelariWell {
        id: well

        anchors.fill: parent
        focused: true
        padding: VelariInset.field

        contentItem: Text {
            // Only the colours and links are ours: the prompt itself is escaped.
            text: words.count >= 0 ? words.sentence(root.current, VelariTheme.text, VelariTheme.base, VelariTheme.action) : ""
            textFormat: Text.RichText
            color: VelariTheme.text
            font: VelariQuestionType.label
            lineHeight: 1.25
            wrapMode: Text.Wrap
            onLinkActivated: link => words.toggleLink(link)
            Accessible.ignored: true

            FontMetrics {
                id: line

                font: VelariQuestionType.label
            }
            HoverHandler {
                cursorShape: parent.hoveredLink ? Qt.PointingHandCursor : Qt.ArrowCursor
            }
        }
    }
}
