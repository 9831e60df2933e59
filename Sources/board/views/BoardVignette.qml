import QtQuick
import VelariUI

// Darkens a view towards its corners.
ShaderEffect {
    readonly property size size: Qt.size(width, height)
    readonly property real inner: 0.24 * Math.min(width, height)
    readonly property real outer: 0.52 * Math.hypot(width, height)

    opacity: VelariTheme.appearance.light ? 0.09 : 0.23 // on a light page more would look like dirt
    fragmentShader: "qrc:/Tavvel/shaders/vignette.frag.qsb"
}
