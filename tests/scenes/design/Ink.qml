import QtQuick
import Samples
import VelariUI

// Lines and curves, small and large.
Rectangle {
    id: scene

    color: VelariTheme.base

    SampleDrawing {
        id: drawing
    }
    Repeater {
        model: [0.5, 1, 2]

        VelariInk {
            required property real modelData

            x: 40 + 330 * (modelData - 0.5)
            width: scene.width - x
            height: scene.height
            lines: drawing.lines
            origin: Qt.point(0, 40)
            zoom: modelData
        }
    }
}
