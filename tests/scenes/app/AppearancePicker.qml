import QtQuick
import Samples
import Tavvel
import VelariUI

// The panel in which the user chooses the studio's look. typed is what stands in the field of the own colour.
Rectangle {
    id: scene

    property string typed

    color: VelariTheme.base

    SampleStudio {
        id: studio
    }
    VelariActionStyle {
        anchors.right: parent.right
        anchors.margins: 40
        y: 24
        text: "Erscheinungsbild"

        StudioAppearancePicker {
            id: picker

            appearance: studio.appearance
        }
    }
    Timer {
        running: true
        interval: 100
        onTriggered: {
            picker.open()
            if (scene.typed)
                picker.hex = scene.typed
        }
    }
}
