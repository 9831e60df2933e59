import QtQuick
import Tavvel
import VelariUI

// A small copy of a picture on which the shown part is moved.
Item {
    id: root

    required property QuizVisualController visual
    property var image // the QImage

    readonly property real zoom: Math.max(visual.zoomFactor, 1)

    function center(place: point): void {
        const free = Qt.size(map.width * (1 - 1 / zoom), map.height * (1 - 1 / zoom))
        if (free.width > 0 && free.height > 0)
            visual.focus = Qt.point((place.x - map.width / zoom / 2) / free.width, (place.y - map.height / zoom / 2) / free.height)
    }
    function nudge(x: real, y: real): void {
        visual.focus = Qt.point(visual.focus.x + x, visual.focus.y + y)
    }

    implicitWidth: 200
    implicitHeight: 104
    activeFocusOnTab: true
    Keys.onLeftPressed: nudge(-0.05, 0)
    Keys.onRightPressed: nudge(0.05, 0)
    Keys.onUpPressed: nudge(0, -0.05)
    Keys.onDownPressed: nudge(0, 0.05)

    Accessible.role: Accessible.Graphic
    Accessible.name: "Ausschnitt positionieren"
    Accessible.focusable: true
    Accessible.onPressAction: visual.focus = Qt.point(0.5, 0.5)

    VelariClip {
        id: map

        readonly property real fit: Math.min(root.width / Math.max(picture.implicitWidth, 1), root.height / Math.max(picture.implicitHeight, 1))

        anchors.horizontalCenter: parent.horizontalCenter
        width: picture.implicitWidth * fit
        height: picture.implicitHeight * fit

        QuestionPicture {
            id: picture

            anchors.fill: parent
            picture: root.image
        }
        Rectangle { // its border is the dark around the part
            readonly property real around: Math.max(map.width, map.height)

            x: part.x - around
            y: part.y - around
            width: part.width + 2 * around
            height: part.height + 2 * around
            color: "transparent"
            border.width: around
            border.color: Qt.rgba(0, 0, 0, 0.52)
        }
        Rectangle {
            id: part

            x: (map.width - width) * root.visual.focus.x
            y: (map.height - height) * root.visual.focus.y
            width: map.width / root.zoom
            height: map.height / root.zoom
            color: "transparent"
            border.width: 2
            border.color: VelariTheme.action
        }
        MouseArea {
            anchors.fill: parent
            preventStealing: true
            onPressed: mouse => {
                root.forceActiveFocus(Qt.MouseFocusReason)
                root.center(Qt.point(mouse.x, mouse.y))
            }
            onPositionChanged: mouse => root.center(Qt.point(mouse.x, mouse.y))
        }
    }
    VelariFocusRing {
        control: root
        anchors.fill: map
        controlRadius: map.radius
    }
}
