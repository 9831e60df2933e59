import QtQuick
import Samples
import Tavvel
import VelariUI

// A sketch page in the whole window. content says what is on it: "empty", "drawing", "geometry", "rings", "molecule" or
// "crowded". subject is what an empty one is opened for: "Geometry" or "Chemistry".
Rectangle {
    id: scene

    property alias content: sample.content
    property string subject

    color: VelariTheme.base

    SampleSketch {
        id: sample
    }
    Loader {
        anchors.fill: parent
        active: sample.workspace !== null
        sourceComponent: SketchEditor {
            readonly property bool ready: workspace.loaded

            workspace: sample.workspace
            onReadyChanged: {
                if (scene.subject)
                    workspace.select(SketchWorkspace[scene.subject])
            }
        }
    }
}
