import QtQuick
import Tavvel
import VelariUI

// An answer to choose, as its author writes it.
QuizWell {
    id: root

    required property QuizAnswerController row
    required property int index
    required property QuestionController question
    property bool compact: false
    property bool removable: true

    readonly property string name: "Antwort " + (index + 1)
    readonly property alias first: text

    signal submitted // the author pressed Return

    writing: text.activeFocus
    answerRow: true
    horizontalPadding: VelariGap.inlineGap
    implicitHeight: Math.max(compact ? VelariSize.compactAnswer : VelariSize.answer, contentItem.implicitHeight)

    contentItem: Item {
        implicitHeight: text.height + 2 * VelariInset.label

        VelariQuestionButtonStyle {
            id: mark

            objectName: "markCorrect"
            anchors.verticalCenter: parent.verticalCenter
            width: VelariSize.answerButton
            height: VelariSize.answerButton
            text: root.name + " als richtig markieren"
            help: ""
            symbol: root.question.multiple ? root.row.correct ? "checkmark.square.fill" : "square"
                                           : root.row.correct ? "largecircle.fill.circle" : "circle"
            iconOnly: true
            font: VelariTypography.toolSymbol
            ink: root.row.correct ? VelariTheme.success : VelariTheme.muted
            checkable: true
            checked: root.row.correct
            onClicked: root.row.markCorrect()

            Accessible.role: root.question.multiple ? Accessible.CheckBox : Accessible.RadioButton
        }
        QuizTextInput {
            id: text

            objectName: "answer"
            anchors.verticalCenter: parent.verticalCenter
            x: mark.width + VelariGap.inlineGap
            width: remove.x - VelariGap.inlineGap - x
            focus: true
            target: root.row
            property: "text"
            required: true
            placeholderText: root.name
            color: root.ink
            onSubmitted: root.submitted()

            Accessible.name: root.name
        }
        VelariQuestionButtonStyle {
            id: remove

            objectName: "remove"
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            width: VelariSize.answerButton
            height: VelariSize.answerButton
            text: root.name + " entfernen"
            symbol: "minus.circle"
            iconOnly: true
            font: VelariTypography.toolSymbol
            destructive: true
            enabled: root.removable
            onClicked: root.row.remove()
        }
    }
}
