import QtQuick
import Tavvel
import VelariUI

// A project in a widget. A click opens it.
VelariPlainButton {
    id: root

    required property DashboardActions actions
    required property var project // a DashboardProject
    property bool dated: false // tells when it was changed, in place of its mode

    readonly property var mode: StudioModes.all.find(mode => mode.name === project.modeName)

    function takeFocus() {
        forceActiveFocus(Qt.TabFocusReason)
    }

    objectName: "open " + project.title
    implicitHeight: Math.max(VelariSize.projectHeight, lines.height)
    padding: 0
    radius: VelariRadius.choice
    text: project.title
    help: project.title + " öffnen · " + project.modeName + " · " + project.detail
    onHoveredChanged: actions.projectNear()
    onClicked: actions.projectWanted(project.id)

    contentItem: Item {
        VelariClip {
            id: cover

            anchors.verticalCenter: parent.verticalCenter
            width: VelariSize.projectWidth
            height: VelariSize.projectHeight
            radius: VelariRadius.choice
            cuts: !picture.rounded

            ProjectPicture {
                id: picture

                anchors.fill: parent
                dashboard: root.actions.dashboard
                url: root.project.image
                fallback: root.project.fallbackImage
                pixels: 160
                radius: cover.radius
            }
        }
        Column {
            id: lines

            anchors.left: cover.right
            anchors.leftMargin: VelariGap.control
            anchors.right: arrow.left
            anchors.rightMargin: VelariGap.control
            anchors.verticalCenter: parent.verticalCenter
            spacing: VelariGap.paired

            Text {
                width: parent.width
                text: root.project.title
                textFormat: Text.PlainText
                color: VelariTheme.text
                font: VelariTypography.label
                elide: Text.ElideMiddle // the end tells one version from the other
            }
            VelariLabel {
                width: parent.width
                text: {
                    const modified = root.project.modified
                    return root.dated && !isNaN(modified) ? modified.toLocaleString(Qt.locale("de"), "d. MMM, HH:mm")
                                                          : root.project.modeName
                }
                symbol: root.mode?.symbol ?? ""
                symbolColor: VelariTheme.inks[root.mode?.color ?? 0]
                color: VelariTheme.muted
                font: VelariTypography.digits(VelariTypography.caption)
                spacing: VelariGap.inlineGap
            }
        }
        VelariIcon {
            id: arrow

            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            symbol: "arrow.up.right"
            color: VelariTheme.action
        }
    }
}
