import QtQuick
import Samples
import Tavvel
import VelariUI

// A sketch page in the whole window. content says what is on it: "empty", "drawing", "geometry", "rings" or "crowded".
Rectangle {
    id: scene

    property alias content: sample.content

    color: VelariTheme.base

    SampleSketch {
        id: sample
    }
    Loader {
        anchors.fill: parent
        active: sample.workspace !== null
        sourceComponent: SketchEditor {
            workspace: sample.workspace
        }
    }
}
