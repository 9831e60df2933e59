import QtQuick
import Samples
import Tavvel
import VelariUI

// A sketch page in the whole window. content says what is on it: "empty", "drawing", "geometry", "rings", "molecule" or
// "crowded". subject is what an empty one is opened for: "Geometry" or "Chemistry". corner is left to the window.
Rectangle {
    id: scene

    property alias content: sample.content
    property string subject
    property real corner: 0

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
            corner: scene.corner
            onReadyChanged: {
                if (scene.subject)
                    workspace.select(SketchWorkspace[scene.subject])
            }
        }
    }
}
