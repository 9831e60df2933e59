import QtQuick
import VelariUI

// The glass of what opens over a page: dense enough that nothing behind it disturbs reading.
VelariGlassPlate {
    lift: 1

    VelariPlate {
        anchors.fill: parent
        z: -1
        radius: parent.radius
        color: VelariTheme.opaqueGlass
    }
}
