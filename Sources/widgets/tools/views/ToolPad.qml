import QtQuick
import QtQuick.Templates as T
import Tavvel
import VelariUI

// A few lines to write on, which scroll where there are more. It shows `text` and tells of each key.
VelariWell {
    id: root

    property alias text: pad.value // as its owner has it
    property string prompt // what is to be written, as long as nothing is
    property real textHeight // of what is seen at once

    signal edited(string text)

    focused: pad.activeFocus
    padding: VelariInset.action

    Flickable {
        implicitHeight: root.textHeight
        boundsBehavior: Flickable.StopAtBounds
        clip: true
        T.ScrollBar.vertical: VelariScrollBar {}
        T.TextArea.flickable: QuizTextInput {
            id: pad

            objectName: "pad"
            rightPadding: VelariInset.field
            font: VelariTypography.body
            placeholderTextColor: VelariTheme.muted
            placeholderText: root.prompt
            breaksLines: true
            onEdited: text => root.edited(text)
            Component.onCompleted: cursorPosition = 0 // shows how it begins
        }
    }
}
