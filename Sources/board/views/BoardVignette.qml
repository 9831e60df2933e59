import QtQuick

// Darkens a view towards its corners.
ShaderEffect {
    readonly property size size: Qt.size(width, height)
    readonly property real inner: 0.24 * Math.min(width, height)
    readonly property real outer: 0.52 * Math.hypot(width, height)

    opacity: 0.23
    fragmentShader: "qrc:/Tavvel/shaders/vignette.frag.qsb"
}
