import QtQuick
import Samples
import Tavvel
import VelariUI

// A molecule in space: --set substance=Benzol, or --set example=3 for one of the examples. complex=true builds one.
MoleculeSpace {
    id: scene

    property string substance
    property int example: -1
    property bool complex: false

    space: MoleculeSpaceController {
        sheet: samples.named(scene.substance)
        hasDraft: scene.complex
        draft: samples.complex()
    }
    Component.onCompleted: {
        if (example >= 0)
            space.showExample(example)
    }

    SampleMolecules {
        id: samples
    }
}
