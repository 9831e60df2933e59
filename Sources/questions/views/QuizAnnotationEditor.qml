import QtQuick
import VelariUI

// Writes one of the notes that a question carries besides its answers.
FocusScope {
    id: root

    required property string title
    required property string placeholder
    required property color tint
    property string text

    signal edited(string text)
    signal closed

    implicitHeight: Math.max(field.height, done.height) + 2 * VelariInset.compact
    Component.onCompleted: input.forceActiveFocus(Qt.TabFocusReason)
    Keys.onEscapePressed: closed()

    Text {
        id: name

        y: field.y + input.baselineOffset - baselineOffset
        x: VelariInset.field
        text: root.title
        color: root.tint
        font: VelariQuestionType.detailLabel
    }
    VelariScrollView {
        id: field

        anchors.verticalCenter: parent.verticalCenter
        x: name.x + name.width + VelariGap.control
        width: done.x - VelariGap.control - x
        height: Math.min(input.implicitHeight, 5 * line.height)

        QuizTextInput {
            id: input

            objectName: "annotation"
            width: field.width
            focus: true
            value: root.text
            breaksLines: true
            placeholderText: root.placeholder
            onEdited: text => root.edited(text)
            onCursorRectangleChanged: {
                const lowest = cursorRectangle.y + cursorRectangle.height - field.height
                field.contentY = Math.max(lowest, Math.min(field.contentY, cursorRectangle.y))
            }

            Accessible.name: root.title

            FontMetrics {
                id: line

                font: input.font
            }
        }
    }
    VelariActionStyle {
        id: done

        anchors.right: parent.right
        anchors.rightMargin: VelariInset.field
        anchors.verticalCenter: parent.verticalCenter
        text: "Fertig"
        ink: root.tint
        onClicked: root.closed()
    }
}
