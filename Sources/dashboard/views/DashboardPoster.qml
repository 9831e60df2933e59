import QtQuick
import QtQuick.Templates as T
import VelariUI
import Tavvel

// A card with a picture, what it is called, and a line about it. A click opens it.
T.AbstractButton {
    id: control

    required property DashboardState dashboard
    property alias image: picture.url // its picture in the studio
    property alias fallback: picture.fallback // where that can't be read
    property alias remote: cover.url // a picture on the web that takes its place when it has come
    property string title
    property string detail // the second line
    property bool reachable: true // by the Tab key
    property alias menu: corner.data // beside the title

    readonly property bool marked: hovered || visualFocus

    padding: 0
    hoverEnabled: true
    focusPolicy: reachable ? Qt.TabFocus : Qt.NoFocus
    text: title
    Keys.onReturnPressed: event => pressByKey(event)
    Keys.onEnterPressed: event => pressByKey(event)

    function pressByKey(event: var) {
        if (!event.isAutoRepeat)
            clicked()
    }

    Accessible.role: Accessible.Button
    Accessible.name: title + ", " + detail
    Accessible.onPressAction: {
        if (enabled)
            clicked()
    }

    contentItem: Item {
        VelariClip {
            id: frame

            width: parent.width
            height: Math.max(34, Math.min(width * 0.56, parent.height - caption.height - VelariGap.field))
            cuts: !picture.rounded || cover.implicitWidth > 0 || near.scale !== 1

            Item {
                id: near

                anchors.fill: parent
                scale: control.hovered && !Surroundings.reducedMotion ? 1.035 : 1

                Behavior on scale {
                    VelariAnimation {
                        motion: VelariMotion.hover
                    }
                }
                ProjectPicture {
                    id: picture

                    anchors.fill: parent
                    dashboard: control.dashboard
                    pixels: 832
                    radius: frame.radius
                }
                TowerCoverPicture {
                    id: cover

                    anchors.fill: parent
                }
            }
        }
        VelariPlate {
            anchors.fill: frame
            visible: control.marked
            radius: VelariTheme.radius
            color: "transparent"
            lineWidth: VelariStroke.focus
            line: VelariTheme.action
        }
        Item {
            id: caption

            y: frame.height + VelariGap.field
            width: parent.width
            height: Math.max(lines.height, corner.height)

            Column {
                id: lines

                width: parent.width - (corner.width ? corner.width + VelariGap.regular : 0)
                spacing: VelariGap.caption

                Text {
                    width: parent.width
                    text: control.title
                    textFormat: Text.PlainText
                    color: VelariTheme.text
                    font: Surroundings.accessibilityText ? VelariTypography.sectionLabel : VelariTypography.galleryTitle // never smaller than the detail
                    elide: Text.ElideMiddle // the end tells one version from the other
                }
                Text {
                    width: parent.width
                    text: control.detail
                    textFormat: Text.PlainText
                    color: VelariTheme.muted
                    font: VelariTypography.detail
                    elide: Text.ElideRight
                }
            }
            Item {
                id: corner

                anchors.right: parent.right
                width: childrenRect.width
                height: childrenRect.height
            }
        }
    }

    VelariHelp {
        control: control
        text: control.title + "\n" + control.detail
    }
}
