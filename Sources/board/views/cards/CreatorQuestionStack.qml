import QtQuick
import VelariUI

// The questions that are carried along, as cards below the one in the hand.
Item {
    id: root

    required property int count

    Repeater {
        model: Math.min(root.count, 3)

        VelariPlate {
            required property int index

            readonly property int depth: index + 1

            z: -depth
            x: 7 * depth
            y: 7 * depth
            width: root.width - 4 * depth
            height: root.height
            radius: VelariTheme.radius
            color: VelariTheme.questionShell
            line: Qt.alpha(VelariTheme.accent, VelariAlpha.stackEdge - VelariAlpha.stackFalloff * depth)
        }
    }
}
