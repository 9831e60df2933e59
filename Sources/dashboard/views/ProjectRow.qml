import QtQuick
import VelariUI
import Tavvel

// A project in a list.
Item {
    id: root

    required property DashboardActions actions
    required property var project // a DashboardProject
    property bool compact: false // in a narrow window
    property bool reachable: true // by the Tab key

    readonly property var mode: StudioModes.all.find(mode => mode.name === project.modeName)

    function takeFocus() {
        button.forceActiveFocus(Qt.TabFocusReason)
    }

    VelariPlainButton {
        id: button

        objectName: root.project.title
        width: parent.width - menu.width - VelariGap.section
        height: parent.height - VelariStroke.outline
        text: root.project.title + ", " + root.project.modeName + ", " + root.project.detail
        help: "Projekt bearbeiten"
        focusPolicy: root.reachable ? Qt.TabFocus : Qt.NoFocus
        background: VelariPlate {
            radius: VelariRadius.panel
            color: Qt.alpha(VelariTheme.text, button.hovered ? 0.05 : 0)
        }
        contentItem: Item {
            VelariClip {
                id: cover

                anchors.verticalCenter: parent.verticalCenter
                width: root.compact ? VelariSize.compactTileWidth : VelariSize.tileWidth
                height: root.compact ? VelariSize.compactTileHeight : VelariSize.tileHeight
                radius: VelariRadius.panel
                cuts: !picture.rounded

                ProjectPicture {
                    id: picture

                    anchors.fill: parent
                    dashboard: root.actions.dashboard
                    url: root.project.image
                    fallback: root.project.fallbackImage
                    pixels: 256
                    radius: cover.radius
                }
            }
            Column {
                anchors.left: cover.right
                anchors.leftMargin: VelariGap.panel
                anchors.right: root.compact ? parent.right : facts.left
                anchors.rightMargin: VelariGap.panel
                anchors.verticalCenter: parent.verticalCenter
                spacing: VelariGap.inlineGap

                Text {
                    width: parent.width
                    text: root.project.title
                    textFormat: Text.PlainText
                    color: VelariTheme.text
                    font: VelariTypography.heading
                    elide: Text.ElideMiddle // the end tells one version from the other
                }
                Row {
                    width: parent.width

                    Text {
                        id: modeName

                        text: root.project.modeName
                        color: VelariTheme.inks[root.mode?.color ?? 0]
                        font: VelariTypography.detail
                    }
                    Text {
                        width: Math.min(implicitWidth, parent.width - modeName.width)
                        text: "  ·  " + root.project.detail
                        color: VelariTheme.muted
                        font: VelariTypography.detail
                        elide: Text.ElideRight
                    }
                }
                Text {
                    visible: root.compact
                    text: "Entwurf"
                    color: VelariTheme.muted
                    font: VelariTypography.detail
                }
            }
            Row {
                id: facts

                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                visible: !root.compact

                VelariLabel {
                    text: "Entwurf"
                    symbol: "pencil"
                    color: VelariTheme.muted
                }
                Text {
                    width: Math.max(VelariSize.dashValue, implicitWidth + VelariGap.panel)
                    text: Days.text(root.project.modified)
                    color: VelariTheme.muted
                    font: VelariTypography.numericInput
                    horizontalAlignment: Text.AlignRight
                }
            }
        }
        onHoveredChanged: root.actions.projectNear()
        onClicked: root.actions.projectWanted(root.project.id)
    }
    ProjectMenu {
        id: menu

        anchors.right: parent.right
        anchors.verticalCenter: parent.verticalCenter
        actions: root.actions
        project: root.project
        focusPolicy: button.focusPolicy
    }
    VelariDivider {
        anchors.bottom: parent.bottom
        width: parent.width
    }
}
