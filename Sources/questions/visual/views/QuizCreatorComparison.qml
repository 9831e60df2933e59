import QtQuick
import Tavvel
import VelariUI

// Lays the unaltered picture over the left part of what it holds, up to a line that a hand can move. A video splits its
// pictures itself, and only learns where.
Item {
    id: root

    default property alias content: inside.data // shows the effect
    property bool offered: true // comparing makes sense now
    property Component original // shows the unaltered picture
    property bool video: false // takes `videoChange` in place of `original`

    property bool active: false
    property real fraction: 0.5 // of the width, from the left, that is unaltered
    readonly property bool comparing: offered && active

    signal videoChange(real split)

    function split(place: real) {
        fraction = Math.max(0, Math.min(place, 1))
        if (video)
            videoChange(fraction)
    }
    function compare(start: bool) {
        if (active === start)
            return
        active = start
        if (video)
            videoChange(start ? fraction : 0)
    }

    component Badge: VelariPlate {
        property alias text: label.text

        width: label.implicitWidth + 16
        height: label.implicitHeight + 10
        radius: height / 2
        color: Qt.alpha(VelariTheme.base, 0.86)

        Text {
            id: label

            anchors.centerIn: parent
            color: VelariTheme.text
            font: VelariQuestionType.caption
        }
    }

    implicitWidth: inside.childrenRect.width
    implicitHeight: inside.childrenRect.height
    onOfferedChanged: {
        if (!offered)
            compare(false)
    }
    Component.onDestruction: compare(false)

    Item {
        id: inside

        anchors.fill: parent
        enabled: !root.comparing
    }
    Loader {
        anchors.fill: parent
        active: root.comparing
        sourceComponent: VelariClip {
            id: overlay

            Item {
                width: overlay.width * root.fraction
                height: overlay.height
                clip: true

                Loader {
                    width: overlay.width
                    height: overlay.height
                    active: !root.video
                    sourceComponent: root.original
                }
            }
            Rectangle {
                x: overlay.width * root.fraction - 1
                width: 2
                height: overlay.height
                color: VelariTheme.text
            }
            VelariPlate {
                x: overlay.width * root.fraction - width / 2
                y: (overlay.height - height) / 2
                width: mark.width + 16
                height: width
                radius: width / 2
                color: VelariTheme.base
                lineWidth: surface.activeFocus ? VelariStroke.focus : 0
                line: VelariTheme.action

                VelariIcon {
                    id: mark

                    anchors.centerIn: parent
                    symbol: "arrow.left.and.right"
                    color: VelariTheme.text
                    font: VelariQuestionType.detailEmphasis
                }
            }
            MouseArea {
                id: surface

                readonly property int value: Math.round(root.fraction * 100) // under the names that screen readers ask for
                readonly property int minimumValue: 0
                readonly property int maximumValue: 100
                readonly property int stepSize: 5

                objectName: "split"
                anchors.fill: parent
                preventStealing: true
                activeFocusOnTab: true
                cursorShape: Qt.SplitHCursor
                onPressed: mouse => {
                    forceActiveFocus(Qt.MouseFocusReason)
                    root.split(mouse.x / width)
                }
                onPositionChanged: mouse => root.split(mouse.x / width)
                Keys.onLeftPressed: root.split(root.fraction - 0.05)
                Keys.onRightPressed: root.split(root.fraction + 0.05)

                Accessible.role: Accessible.Slider
                Accessible.name: "Original links, Effekt rechts"
                Accessible.description: `${value} Prozent Original`
                Accessible.focusable: true
                Accessible.onIncreaseAction: root.split(root.fraction + 0.05)
                Accessible.onDecreaseAction: root.split(root.fraction - 0.05)
            }
            Badge {
                x: 5
                y: 5
                text: "Original"
            }
            Badge {
                x: overlay.width - width - 5
                y: 5
                text: "Effekt"
            }
        }
    }
    VelariActionStyle {
        objectName: "compare"
        anchors.right: parent.right
        anchors.bottom: parent.bottom
        anchors.margins: 5
        visible: root.offered
        text: root.comparing ? "Vergleich beenden" : "Original vergleichen"
        help: root.comparing ? "Vergleich beenden" : "Original mit Effekt vergleichen"
        symbol: root.comparing ? "xmark" : "rectangle.split.2x1"
        iconOnly: true
        ink: VelariTheme.text
        onClicked: root.compare(!root.active)

        VelariPlate {
            z: -1
            anchors.fill: parent
            radius: 9
            color: VelariTheme.base
        }
    }
}
