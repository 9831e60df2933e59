import QtQuick
import VelariUI

// The ten presets as pieces of glass in their own colours. The current one has a ring and a check.
Item {
    id: root

    signal chosen(velariAppearance preset) // a preset other than the current one was pressed

    readonly property var presets: VelariTheme.appearances
    readonly property int current: presets.findIndex(preset => preset.rawValue === VelariTheme.appearance.rawValue)
    readonly property int columns: 5
    readonly property real cellWidth: (width + VelariGap.regular) / columns
    readonly property real cellHeight: VelariSize.paletteControl + VelariGap.regular

    implicitWidth: 272
    implicitHeight: Math.ceil(presets.length / columns) * cellHeight - VelariGap.regular

    component Cell: Item {
        property int place

        x: place % root.columns * root.cellWidth
        y: Math.floor(place / root.columns) * root.cellHeight
        width: root.cellWidth - VelariGap.regular
        height: VelariSize.paletteControl
    }

    Repeater {
        model: root.presets

        Cell {
            id: cell

            required property velariAppearance modelData
            required property int index

            readonly property bool isCurrent: index === root.current

            place: index

            VelariPlainButton {
                id: swatch

                objectName: cell.modelData.rawValue
                anchors.fill: parent
                text: cell.modelData.name
                help: text
                radius: VelariRadius.choice
                checkable: true
                checked: cell.isCurrent
                onClicked: {
                    if (!cell.isCurrent)
                        root.chosen(cell.modelData)
                }

                contentItem: null
                background: VelariGradient {
                    radius: VelariRadius.choice
                    colors: [cell.modelData.reflected, cell.modelData.ambient, cell.modelData.base]
                }
            }
            VelariPlate {
                anchors.fill: parent
                radius: VelariRadius.choice
                color: "transparent"
                lineWidth: VelariStroke.subtle
                line: Qt.alpha(VelariTheme.text, swatch.hovered ? 0.6 : VelariAlpha.paletteEdge)
            }
            VelariPlate {
                x: parent.width - width - VelariInset.small
                y: parent.height - height - VelariInset.small
                width: 8
                height: 8
                radius: 4
                color: cell.modelData.action
            }
            VelariPlate {
                anchors.centerIn: parent
                width: 18
                height: 18
                radius: 9
                color: cell.modelData.action
                opacity: cell.isCurrent ? 1 : 0
                scale: cell.isCurrent ? 1 : 0.78

                Behavior on opacity {
                    VelariAnimation {
                        motion: VelariMotion.themeChange
                    }
                }
                Behavior on scale {
                    VelariAnimation {
                        motion: VelariMotion.themeChange
                    }
                }

                VelariIcon {
                    anchors.centerIn: parent
                    symbol: "checkmark"
                    size: 13
                    color: cell.modelData.base
                }
            }
        }
    }
    Cell {
        visible: root.current >= 0
        place: Math.max(root.current, 0)

        Behavior on x {
            VelariAnimation {
                motion: VelariMotion.themeChange
            }
        }
        Behavior on y {
            VelariAnimation {
                motion: VelariMotion.themeChange
            }
        }

        VelariPlate {
            anchors.fill: parent
            radius: VelariRadius.choice
            color: "transparent"
            lineWidth: 2
            line: VelariTheme.action
        }
    }
}
