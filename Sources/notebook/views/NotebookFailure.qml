import QtQuick
import Tavvel
import VelariUI

// Tells that notes can't be read or written, and what can be done about it.
VelariActionRow {
    id: root

    required property NotebookWorkspace notebook
    property color ink: VelariTheme.warning

    signal retried()

    visible: notebook.failure !== ""

    Text {
        objectName: "failure"
        width: Math.min(implicitWidth, root.width)
        text: root.notebook.failure
        color: root.ink
        font: VelariTypography.body
        wrapMode: Text.Wrap
        onTextChanged: text => Surroundings.announce(root.notebook.failure)
    }
    VelariActionStyle {
        objectName: "retry"
        visible: root.notebook.loaded
        text: "Erneut speichern"
        onClicked: root.retried()
    }
    VelariActionStyle {
        objectName: "discard"
        visible: root.notebook.loaded
        text: "Verwerfen"
        destructive: true
        onClicked: question.open()

        VelariAlert {
            id: question

            title: "Ungesicherte Änderungen verwerfen?"
            confirm: "Verwerfen"
            cancel: "Weiterarbeiten"
            destructive: true
            onConfirmed: root.notebook.discard()
        }
    }
}
