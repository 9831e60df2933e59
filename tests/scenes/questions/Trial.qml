import QtQuick
import Samples
import Tavvel
import VelariUI

// A question being tried: `kind` names it; one that isn't `written` says what it lacks.
Rectangle {
    id: scene

    property string kind: "Single Choice"
    property bool written: true
    property bool compact: false
    property int answers: 0 // at least so many
    property string clip // file of the clip that it asks about
    property bool pictures: false // fill its places, also that beside its prompt

    color: VelariTheme.questionBody

    SampleQuestion {
        id: sample

        sample: scene.kind
        written: scene.written
        answers: scene.answers
        clip: scene.clip
        pictures: scene.pictures
    }
    Loader {
        id: panel

        active: false
        sourceComponent: TrialPanel {
            trial: QuestionTrialController {
                source: sample
            }
            compact: scene.compact
            visible: true
        }
    }
    Component.onCompleted: panel.active = true // once the question is there
}
