import QtQuick
import VelariUI

// Writes one of the notes that a question carries besides its answers.
FocusScope {
    id: root

    required property string title
    required property string placeholder
    required property color tint
    property alias target: input.target // whose `property` is written
    property alias property: input.property

    readonly property real beside: done.x - name.x - name.width - 2 * VelariGap.control // what title and button leave to the text
    readonly property bool narrow: beside < 16 * line.averageCharacterWidth // it stands below them

    signal closed

    implicitHeight: (narrow ? done.height + VelariGap.inlineGap + field.height : Math.max(field.height, done.height)) + 2 * VelariInset.compact
    Component.onCompleted: input.forceActiveFocus(Qt.TabFocusReason)
    Keys.onEscapePressed: closed()

    VelariAnimation on opacity {
        motion: VelariMotion.detail
        from: 0
        to: 1
    }
    Text {
        id: name

        y: root.narrow ? done.y + Math.round((done.height - height) / 2) : field.y + input.baselineOffset - baselineOffset
        x: VelariInset.field
        text: root.title
        color: root.tint
        font: VelariQuestionType.detailLabel
    }
    VelariScrollView {
        id: field

        x: root.narrow ? name.x : name.x + name.width + VelariGap.control
        y: root.narrow ? done.y + done.height + VelariGap.inlineGap : Math.round((root.height - height) / 2)
        width: root.narrow ? root.width - 2 * x : root.beside
        height: Math.min(input.implicitHeight, 5 * line.height)

        QuizTextInput {
            id: input

            objectName: "annotation"
            width: field.width
            focus: true
            breaksLines: true
            placeholderText: root.placeholder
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
        y: root.narrow ? VelariInset.compact : Math.round((root.height - height) / 2)
        text: "Fertig"
        ink: root.tint
        onClicked: root.closed()
    }
}
