import QtQuick
import Samples
import Tavvel
import VelariUI

// A calculation that is written, or tried: `mode` is a QuizMathMode.
Rectangle {
    id: scene

    property int mode: QuizMathMode.safe
    property string prompt: "12 × 7 = ?"
    property real editorWidth: 560
    property bool tried: false

    color: VelariTheme.questionBody

    SampleQuestion {
        id: sample

        sample: "Rechenduell"
        written: true
    }
    QuizMathController {
        id: math

        question: sample
    }
    CreatorQuestionEditor {
        x: 20
        y: 20
        width: scene.editorWidth
        visible: !scene.tried
        question: sample
        Velari.embeddedQuestion: true
    }
    Loader {
        id: panel

        active: false
        sourceComponent: TrialPanel {
            trial: QuestionTrialController {
                source: sample
            }
            visible: true
        }
    }
    Component.onCompleted: {
        sample.prompt = scene.prompt
        math.mode = scene.mode
        panel.active = scene.tried
    }
}
