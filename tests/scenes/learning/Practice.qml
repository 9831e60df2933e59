import QtQuick
import Samples
import Tavvel
import VelariUI

// A learner at practice, with the companion. `own` is the learner's own task; `answer` is given, and `help` asked for.
Rectangle {
    id: scene

    property bool own: false
    property string answer
    property string help

    width: 1100
    height: 760
    color: VelariTheme.base

    SampleLearning {
        id: learning
    }
    SampleNotebook {
        id: notes
    }
    Component.onCompleted: {
        if (own)
            learning.practiseTask()
        view.active = true
    }

    Timer {
        running: view.active && !learning.session.busy && view.item.practice.ready && (scene.answer !== "" || scene.help !== "")
        interval: 1
        repeat: true
        onTriggered: {
            const help = scene.help
            if (scene.answer !== "") {
                learning.session.answer = scene.answer
                scene.answer = ""
                learning.session.submit()
            } else {
                scene.help = ""
                learning.session.help(help)
            }
        }
    }
    Loader {
        id: view

        anchors.fill: parent
        focus: true
        active: false
        sourceComponent: LearningPracticeView {
            focus: true
            practice: LearningPracticeController {
                session: learning.session
                collection: learning.collection
            }
            notebook: notes.notebook
        }
    }
}
