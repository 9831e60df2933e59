import QtQuick
import Tavvel
import VelariUI

// Tells that notes can't be read or written, and what can be done about it.
VelariActionRow {
    id: root

    required property NotebookWorkspace notebook
    property bool onPaper: false // which is light whatever appearance the studio has

    signal retried()

    component Action: VelariActionStyle {
        id: action

        readonly property color paperInk: destructive ? StudyPaper.danger : StudyPaper.tint

        ink: root.onPaper ? paperInk : VelariTheme.action

        Binding on labelColor {
            when: root.onPaper
            value: action.paperInk
        }
    }

    visible: notebook.failure !== ""

    VelariText {
        objectName: "failure"
        width: Math.min(VelariTextWidth.of(text, font), root.width)
        text: root.notebook.failure
        color: root.onPaper ? StudyPaper.ink : VelariTheme.warning
        font: VelariTypography.body
        wrapMode: Text.Wrap
        onTextChanged: text => Surroundings.announce(root.notebook.failure)
    }
    Action {
        objectName: "retry"
        visible: root.notebook.loaded
        text: "Erneut speichern"
        onClicked: root.retried()
    }
    Action {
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
