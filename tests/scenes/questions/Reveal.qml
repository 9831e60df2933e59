import QtQuick
import Samples
import Tavvel
import VelariUI

// A picture that is uncovered, with the settings for it. `kind` is one of those that do so.
Rectangle {
    id: scene

    property string kind: "Verpixelt"

    color: VelariTheme.questionBody

    SampleQuestion {
        id: question

        sample: scene.kind
        written: true
    }
    Column {
        x: 20
        y: 20
        width: 420
        spacing: 16
        Velari.questionSurface: true

        QuizRevealControls {
            width: parent.width
            question: question
        }
        QuizEffectFields {
            width: parent.width
            question: question
        }
    }
}
