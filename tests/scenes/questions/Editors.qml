import QtQuick
import Samples
import Tavvel
import VelariUI

// The editors of all classic kinds, side by side.
Rectangle {
    id: scene

    property bool written: false
    property bool compact: false
    property real editorWidth: 560
    property int answers: 0

    color: VelariTheme.questionBody

    Flow {
        anchors.fill: parent
        anchors.margins: 20
        flow: Flow.TopToBottom
        spacing: 24

        Repeater {
            model: ["Single Choice", "Multiple Choice", "Wahr oder falsch", "Freitext", "Lückentext", "Vervollständigen", "Akronym",
                    "Wer hat’s gesagt?", "Synonym & Antonym", "Definition zuordnen", "Entfernung schätzen", "Schätzkette"]

            CreatorQuestionEditor {
                required property string modelData

                width: scene.editorWidth
                compact: scene.compact
                question: SampleQuestion {
                    sample: modelData
                    written: scene.written
                    answers: scene.answers
                }
            }
        }
    }
}
