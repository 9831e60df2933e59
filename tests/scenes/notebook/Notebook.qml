import QtQuick
import Samples
import Tavvel
import VelariUI

// The private notes of an account, as folders beside a page or, with `desk`, on the study desk. `content` is "empty",
// "notes" or "year"; `practice` puts something to practise on the desk.
Rectangle {
    id: scene

    property alias content: sample.content
    property alias desk: sample.desk
    property bool practice: false

    color: VelariTheme.base

    SampleNotebook {
        id: sample
    }
    Loader {
        anchors.fill: parent
        active: sample.notebook !== null
        sourceComponent: NotebookView {
            notebook: sample.notebook
            practice: scene.practice ? task : null
        }
    }
    Component {
        id: task

        Item {
            PracticeSketchLayer {
                anchors.fill: parent
                sketches: PracticeSketches {
                    id: sketches

                    notebook: sample.notebook
                    topic: "fractions"
                    prompt: "Kürze 6/8."
                }
            }
            VelariActionStyle {
                objectName: "addSheet"
                anchors.centerIn: parent
                text: "Neue Skizze"
                onClicked: sketches.add()
            }
        }
    }
}
