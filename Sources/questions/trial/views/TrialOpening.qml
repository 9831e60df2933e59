import QtQuick
import Tavvel

// Opens the try-out of a question that is being written over the window, with what is written by then:
//     TrialOpening { id: opening; question: root.question } … onClicked: opening.open()
Loader {
    id: root

    required property QuestionController question
    property bool compact: false
    property string form // the TrialView that plays it, where that isn't the one of its kind
    property var prepared // what the game would otherwise make for itself

    function open(prepared: var): void {
        Window.activeFocusItem?.editingFinished?.() // numbers are only taken over then
        active = false // the one before may still be fading
        root.prepared = prepared
        active = true
    }

    active: false
    sourceComponent: TrialPanel {
        id: panel

        music: musicBreak.findMusic()
        trial: QuestionTrialController {
            source: root.question
            prepared: root.prepared
        }
        compact: root.compact
        form: root.form || panel.trial.view
        Component.onCompleted: open()
        onClosed: root.active = false
    }

    QuizMusicBreak {
        id: musicBreak
    }
}
