import QtQuick
import Tavvel
import VelariUI

// A word or a picture, and whether it belongs to the others.
FocusScope {
    id: root

    required property QuizAnswerController row
    required property int index
    required property QuestionController question
    property QuizVisualController visual // of a picture
    property bool removable: true

    readonly property string name: "Element " + (index + 1)
    readonly property Item first: text.visible ? text : null

    signal submitted

    implicitHeight: content.height + 2 * VelariInset.badge

    VelariPlate {
        anchors.fill: parent
        radius: VelariTheme.radius
        color: Qt.alpha(VelariTheme.success, root.row.correct ? VelariAlpha.choiceSelected : VelariAlpha.choiceRest)
    }
    Column {
        id: content

        x: VelariInset.badge
        y: VelariInset.badge
        width: parent.width - 2 * x
        spacing: VelariGap.inlineGap

        Loader {
            width: parent.width
            height: VelariSize.exclusionImage
            active: root.visual !== null
            visible: active
            sourceComponent: QuizImageTile {
                question: root.question
                visual: root.visual
                slot: root.index
            }
        }
        Item {
            width: parent.width
            height: Math.max(root.visual ? 0 : text.implicitHeight, remove.height)

            VelariQuestionButtonStyle {
                id: mark

                objectName: "exclude"
                anchors.verticalCenter: parent.verticalCenter
                width: VelariSize.exclusionIndex
                height: VelariSize.exclusionIndex
                padding: 0
                focus: root.visual !== null
                text: root.name + " ausschließen"
                symbol: root.row.correct ? "xmark.circle.fill" : "circle"
                iconOnly: true
                font: VelariTypography.section
                ink: root.row.correct ? VelariTheme.success : VelariTheme.muted
                checkable: true
                checked: root.row.correct
                onClicked: root.row.markCorrect()

                Accessible.role: root.question.multiple ? Accessible.CheckBox : Accessible.RadioButton
            }
            QuizField {
                id: text

                objectName: "element"
                anchors.verticalCenter: parent.verticalCenter
                x: mark.width + VelariGap.inlineGap
                width: remove.x - VelariGap.inlineGap - x
                visible: root.visual === null
                focus: visible
                title: root.name
                target: root.row
                property: "text"
                onSubmitted: root.submitted()
            }
            Text {
                anchors.verticalCenter: parent.verticalCenter
                x: text.x
                visible: root.visual !== null
                text: "Bild " + (root.index + 1)
                color: VelariTheme.text
                font: VelariQuestionType.detail
            }
            VelariQuestionButtonStyle {
                id: remove

                objectName: "removeElement"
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
}
