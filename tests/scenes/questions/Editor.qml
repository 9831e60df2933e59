import QtQuick
import Samples
import Tavvel
import VelariUI

// The editor of a question: `kind` names it, `written` fills it in. `editorWidth` is that of the card, which is shown as
// large as `zoom` says.
Rectangle {
    id: scene

    property string kind: "Single Choice"
    property bool written: false
    property bool compact: false
    property real editorWidth: 560
    property int answers: 0
    property string annotation
    property real zoom: 1
    property string clip // file of the clip that it asks about
    property bool pictures: false // fill its places, also that beside its prompt

    color: VelariTheme.questionBody

    SampleQuestion {
        id: question

        sample: scene.kind
        written: scene.written
        answers: scene.answers
        clip: scene.clip
        pictures: scene.pictures
    }
    CreatorQuestionEditor {
        x: 20
        y: 20
        width: scene.editorWidth
        scale: scene.zoom
        transformOrigin: Item.TopLeft
        question: question
        compact: scene.compact
        annotation: scene.annotation
        Velari.embeddedQuestion: true
    }
}
