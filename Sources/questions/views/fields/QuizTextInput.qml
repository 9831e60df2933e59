import QtQuick
import VelariUI

// The text of a question where it is written. Each key is told at once, and the cursor stays where the author has it,
// whatever else happens to the question:
//     QuizTextInput { target: part; property: "text" }
// Where no property is meant, it has a `value` and tells of it by `edited`. Long texts better have a property, see
// VelariTextLink.
VelariTextArea {
    id: root

    property alias target: link.target
    property alias property: link.property
    property alias value: link.value // the text that the question has
    property alias numeric: link.numeric // it is a number, which gets along without points between its thousands
    property bool required: false // it must not stay empty
    property bool breaksLines: false // Return begins a new line; otherwise Shift and Return do

    signal edited(string text) // the author has changed it
    signal written // the same, also with a target
    signal submitted // the author pressed Return

    function submit(event: var) {
        event.accepted = !breaksLines && !(event.modifiers & Qt.ShiftModifier)
        if (event.accepted && !event.isAutoRepeat)
            submitted()
    }

    plain: true
    font: VelariQuestionType.label
    placeholderTextColor: required ? VelariTheme.warning : VelariTheme.muted
    onActiveFocusChanged: {
        if (text === "" || text !== placeholderText)
            return
        if (activeFocus) // it was only suggested, and makes room for what is typed
            selectAll()
        else // by itself it would stay marked when a popup takes the keyboard
            deselect()
    }
    Component.onCompleted: cursorPosition = length
    Keys.onReturnPressed: event => submit(event)
    Keys.onEnterPressed: event => submit(event)

    VelariTextLink {
        id: link

        area: root
        onEdited: text => root.edited(text)
        onWritten: root.written()
    }
}
