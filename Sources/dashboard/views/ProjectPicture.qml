import QtQuick
import VelariUI
import Tavvel

// The cover of a project, or another picture of the dashboard. It fills its place, and an old one fades into a new one.
Item {
    id: root

    required property DashboardState dashboard
    property alias url: picture.url // of the picture
    property alias fallback: picture.fallback // shown where that can't be read
    property alias pixels: picture.pixels // of its longer side, at most
    property alias radius: picture.radius // of its corners, which it has by itself while it is rounded
    property alias covered: picture.covered // in a part of it, by something that lies over it
    readonly property bool rounded: picture.rounded && picture.opaque && !fading.running

    clip: true

    Loader {
        anchors.fill: parent
        active: !picture.opaque
        sourceComponent: VelariGradient {
            radius: 0
            colors: [Qt.lighter(VelariTheme.petrol, 1.15), VelariTheme.petrol]
        }
    }
    DashboardImage {
        id: picture

        objectName: "cover"
        anchors.fill: parent
        dashboard: root.dashboard
        onGivingWay: {
            before.picture = picture.picture
            fading.restart()
        }
    }
    QuestionPicture {
        id: before

        anchors.fill: parent
        covers: true
        keepsTop: true
        opacity: 0
    }
    VelariAnimation {
        id: fading

        motion: VelariMotion.contentChange
        target: before
        property: "opacity"
        from: 1
        to: 0
        onFinished: before.picture = undefined
    }
}
