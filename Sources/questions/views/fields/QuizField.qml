import QtQuick
import VelariUI

// A text of a question in a well of its own, with its name as the placeholder:
//     QuizField { title: "Richtige Antwort"; target: solution; property: "primary" }
// Where no property is meant, it has a `text` and tells of it by `edited`.
QuizWell {
    id: root

    property string title
    property string spoken: title // for people who don't see where it stands
    property alias target: area.target
    property alias property: area.property
    property alias text: area.value
    readonly property alias length: area.length
    property alias cursorPosition: area.cursorPosition
    property int lines: 1 // so many are there from the start; it grows with more
    property bool numeric: false // a number: digits of one width, at the right
    property bool required: true // it must not stay empty
    property alias keepsTextVisible: area.keepsTextVisible

    signal edited(string text)
    signal submitted

    implicitWidth: 160
    horizontalPadding: VelariInset.field
    verticalPadding: VelariGap.row

    contentItem: QuizTextInput {
        id: area

        numeric: root.numeric
        required: root.required
        placeholderText: root.title
        placeholderLines: root.lines
        breaksLines: root.lines > 1
        focus: true
        color: root.ink
        font: root.numeric ? VelariQuestionType.numericInput : VelariQuestionType.label
        horizontalAlignment: root.numeric ? TextEdit.AlignRight : TextEdit.AlignLeft
        implicitHeight: Math.max(contentHeight, root.lines * line.height)
        onEdited: text => root.edited(text)
        onSubmitted: root.submitted()

        Accessible.name: root.spoken
        Accessible.description: root.required && length === 0 ? "Pflichtfeld" : ""

        FontMetrics {
            id: line

            font: area.font
        }
    }
}
