import QtQuick
import Tavvel
import VelariUI

// Begins a project of any mode with one click.
Grid {
    id: root

    required property DashboardActions actions

    readonly property real columnWidth: VelariSize.projectColumn * Math.max(Surroundings.textScale, 1)
    readonly property int room: Math.floor((width + spacing) / (columnWidth + spacing))

    columns: room < 2 ? 1 : room < StudioModes.all.length ? 2 : StudioModes.all.length // no row with gaps
    spacing: VelariGap.control

    Repeater {
        model: StudioModes.all

        VelariPlainButton {
            id: shortcut

            required property var modelData // a StudioModeEntry

            readonly property color tint: VelariTheme.inks[modelData.color]

            objectName: "begin " + modelData.name
            width: (root.width + root.spacing) / root.columns - root.spacing
            padding: VelariInset.row
            radius: VelariTheme.radius
            text: "Neues Projekt – " + modelData.name
            help: modelData.detail
            background: VelariPlate {
                radius: VelariTheme.radius
                color: Qt.alpha(shortcut.tint, shortcut.hovered ? VelariAlpha.modeSelected : VelariAlpha.projectMode)
            }
            contentItem: Column {
                spacing: VelariGap.section

                Item {
                    width: parent.width
                    height: symbol.height

                    VelariIcon {
                        id: symbol

                        symbol: shortcut.modelData.symbol
                        font: VelariTypography.page
                        color: shortcut.tint
                    }
                    VelariIcon {
                        anchors.right: parent.right
                        anchors.verticalCenter: parent.verticalCenter
                        symbol: "plus"
                        color: VelariTheme.action
                    }
                }
                Text {
                    width: parent.width
                    text: shortcut.modelData.name
                    color: VelariTheme.text
                    font: VelariTypography.detailLabel
                    elide: Text.ElideRight
                }
            }
            onClicked: root.actions.projectBegun(modelData.name)
        }
    }
}
