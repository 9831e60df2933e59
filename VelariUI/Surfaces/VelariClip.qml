import QtQuick
import VelariUI

// Cuts its content to rounded corners, which `clip` can't do. Without a graphics card that is much work, so content that can
// have such corners by itself does better.
Item {
    id: root

    default property alias content: inside.data // what it cuts
    property real radius: VelariTheme.radius // of the corners; Infinity for a capsule or a circle
    property bool cuts: true // or its content has such corners by itself now

    readonly property bool needsMask: GraphicsInfo.api > GraphicsInfo.Software && cuts
    property bool masked: false // by the graphics card
    readonly property bool painted: GraphicsInfo.api === GraphicsInfo.Software && cuts
    readonly property size pixels: Qt.size(Math.ceil(width * onScreen.zoom - 0.01), Math.ceil(height * onScreen.zoom - 0.01))

    function follow(): void {
        masked = needsMask
    }

    onNeedsMaskChanged: needsMask ? follow() : Qt.callLater(follow) // a layer mustn't go while its item gets another size

    ScreenZoom {
        id: onScreen

        anchors.fill: parent
        visible: root.masked
    }
    ClipCorners {
        id: below

        anchors.fill: parent
        visible: root.painted
        radius: shape.radius
    }
    Item {
        id: inside

        readonly property Item mask: shape

        anchors.fill: parent
        clip: root.painted
        opacity: root.painted ? 0.9995 : 1 // or nothing would be drawn behind it, where its corners will be
        layer.enabled: root.masked
        layer.textureSize: root.pixels
        layer.effect: root.masked ? Qt.createComponent("ClipMask.qml", Component.PreferSynchronous, root) : null
    }
    ClipCorners {
        anchors.fill: parent
        visible: root.painted
        radius: shape.radius
        below: below
    }
    Rectangle {
        id: shape

        anchors.fill: parent
        visible: false
        radius: Math.min(root.radius, width / 2, height / 2)
        layer.enabled: root.masked
        layer.textureSize: root.pixels
    }
}
