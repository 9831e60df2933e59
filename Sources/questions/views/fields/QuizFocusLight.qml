import QtQuick
import VelariUI

// A soft light at the left edge of the row that the keyboard is on.
Rectangle {
    id: root

    required property bool focused

    anchors.fill: parent
    visible: !Surroundings.reducedTransparency && opacity > 0
    opacity: focused ? 1 : 0
    radius: VelariRadius.well
    gradient: Gradient {
        orientation: Gradient.Horizontal

        GradientStop { position: 0; color: Qt.alpha(VelariTheme.action, 0.085) }
        GradientStop { position: Math.min(78 / Math.max(root.width, 1), 1); color: Qt.alpha(VelariTheme.action, 0) }
    }

    Behavior on opacity {
        VelariAnimation {
            motion: VelariMotion.hover
        }
    }
}
