import QtQuick
import Samples
import Tavvel
import VelariUI

// A molecule while it is drawn: --set substance=D-Glucose, or nothing for an empty sheet; student draws towards it.
Rectangle {
    id: scene

    property string substance: "(S)-Milchsäure"
    property bool student: false
    property real zoom: 1

    color: VelariTheme.base

    SampleMolecules {
        id: samples
    }
    MoleculeLayer {
        anchors.fill: parent
        zoom: scene.zoom
        molecule: MoleculeController {
            sheet: samples.named(scene.student ? "" : scene.substance)
            target: scene.student ? samples.named(scene.substance) : undefined
        }
    }
}
