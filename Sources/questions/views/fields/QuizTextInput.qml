import QtQuick
import VelariUI

// The text of a question where it is written. Each key is told at once, and the cursor stays where the author has it,
// whatever else happens to the question:
//     QuizTextInput { value: part.text; onEdited: text => part.text = text }
VelariTextArea {
    id: root

    property string value // the text that the question has
    property bool required: false // it must not stay empty
    property bool breaksLines: false // Return begins a new line; otherwise Shift and Return do

    property bool taking: false // what changes comes from the question

    signal edited(string text) // the author has changed it
    signal submitted // the author pressed Return

    // Exchanges only what differs, so a cursor before or behind it stays with its words.
    function take() {
        if (text === value)
            return
        const most = Math.min(text.length, value.length)
        let start = 0, end = 0
        while (start < most && text[start] === value[start])
            ++start
        while (end < most - start && text[text.length - 1 - end] === value[value.length - 1 - end])
            ++end
        taking = true
        remove(start, text.length - end)
        insert(start, value.slice(start, value.length - end))
        taking = false
    }
    function submit(event: var) {
        event.accepted = !breaksLines && !(event.modifiers & Qt.ShiftModifier)
        if (event.accepted && !event.isAutoRepeat)
            submitted()
    }

    plain: true
    font: VelariQuestionType.label
    placeholderTextColor: required ? VelariTheme.warning : VelariTheme.muted
    onValueChanged: take()
    onTextChanged: {
        if (taking || text === value)
            return
        edited(text)
        take() // what the question made of it
    }
    onActiveFocusChanged: {
        if (activeFocus && text !== "" && text === placeholderText) // it was only suggested, and makes room for what is typed
            selectAll()
    }
    Component.onCompleted: take()
    Keys.onReturnPressed: event => submit(event)
    Keys.onEnterPressed: event => submit(event)
}
