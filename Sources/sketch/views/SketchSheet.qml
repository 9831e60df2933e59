import QtQuick
import Tavvel
import VelariUI

// A sheet of paper with what was written and drawn on it.
SketchSurface {
    id: root

    Repeater {
        model: root.labels

        Text {
            required property var modelData

            x: root.origin.x + root.zoom * modelData.place.x - width / 2
            y: root.origin.y + root.zoom * modelData.place.y - height / 2
            scale: root.zoom
            text: modelData.text
            textFormat: Text.PlainText
            color: modelData.color
            font: VelariTypography.heading
        }
    }
}
