import QtQuick
import Tavvel

// Opens the try-out of a question that is being written over the window, with what is written by then:
//     TrialOpening { id: opening; question: root.question } … onClicked: opening.active = true
Loader {
    id: root

    required property QuestionController question
    property bool compact: false

    active: false
    sourceComponent: TrialPanel {
        music: musicBreak.findMusic()
        trial: QuestionTrialController {
            source: root.question
        }
        compact: root.compact
        Component.onCompleted: open()
        onClosed: root.active = false
    }

    QuizMusicBreak {
        id: musicBreak
    }
}
