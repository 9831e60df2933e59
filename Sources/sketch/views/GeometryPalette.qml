import QtQuick
import Tavvel
import VelariUI

// The tools for constructions: as a block of symbols, or with their names.
Item {
    id: root

    required property GeometryController geometry
    property real room: 1000 // the height of the view that it floats in
    property bool expanded: false // shows the names

    signal taken // a tool, for the sheet

    readonly property int columns: expanded ? 1 : 3

    implicitWidth: column.width + 2 * VelariInset.compact
    implicitHeight: column.height + 2 * VelariInset.compact

    VelariPopupSurface {
        anchors.fill: parent
    }
    Column {
        id: column

        x: VelariInset.compact
        y: VelariInset.compact
        width: Math.round((root.expanded ? 200 : 121) * Math.max(1, Surroundings.textScale))
        spacing: VelariGap.paired

        VelariPlainButton {
            objectName: "names"
            width: parent.width
            implicitHeight: VelariSize.paletteControl
            text: root.expanded ? "Beschriftungen ausblenden" : "Werkzeuge beschriften"
            horizontalPadding: VelariInset.compact
            onClicked: root.expanded = !root.expanded

            contentItem: Item {
                VelariLabel {
                    anchors.verticalCenter: parent.verticalCenter
                    width: parent.width - arrow.width - VelariGap.compact
                    text: root.expanded ? "Geometrie" : root.geometry.tools[root.geometry.tool].name
                    font: root.expanded ? VelariTypography.heading : VelariTypography.detailLabel
                }
                VelariIcon {
                    id: arrow

                    anchors.right: parent.right
                    anchors.verticalCenter: parent.verticalCenter
                    symbol: root.expanded ? "chevron.left" : "chevron.right"
                    font: VelariTypography.detailLabel
                    color: VelariTheme.muted
                }
            }
        }
        VelariScrollView {
            width: parent.width
            height: Math.min(Math.max(root.room - 224, 76), grid.height)

            Grid {
                id: grid

                columns: root.columns
                spacing: VelariGap.paired

                Repeater {
                    model: root.geometry.tools

                    VelariPlainButton {
                        id: cell

                        required property var modelData
                        required property int index

                        readonly property bool current: index === root.geometry.tool

                        objectName: modelData.name
                        width: Math.floor((column.width - (root.columns - 1) * VelariGap.paired) / root.columns)
                        height: VelariSize.railButton
                        text: modelData.name
                        help: root.expanded ? "" : text
                        labelColor: current ? VelariTheme.sky : VelariTheme.text
                        radius: VelariRadius.compact
                        checkable: true
                        checked: current
                        onClicked: {
                            root.geometry.tool = index
                            root.taken()
                        }

                        background: VelariPlate {
                            radius: VelariRadius.compact
                            color: cell.current ? Qt.alpha(VelariTheme.action, 0.18) : "transparent"
                        }
                        contentItem: Item {
                            Item {
                                id: glyph

                                width: root.expanded ? VelariSize.railButton : parent.width
                                height: parent.height

                                VelariIcon {
                                    anchors.centerIn: parent
                                    visible: cell.modelData.symbol !== ""
                                    symbol: cell.modelData.symbol
                                    font: VelariTypography.toolSymbol
                                    color: cell.labelColor
                                }
                                Text {
                                    anchors.centerIn: parent
                                    text: cell.modelData.sign
                                    textFormat: Text.PlainText
                                    font: VelariTypography.pageTitle
                                    color: cell.labelColor
                                }
                            }
                            VelariLabel {
                                anchors.verticalCenter: parent.verticalCenter
                                x: glyph.width + VelariGap.compact
                                width: parent.width - x - check.width - VelariGap.compact
                                visible: root.expanded
                                text: cell.text
                                color: cell.labelColor
                                font: VelariTypography.action
                            }
                            VelariIcon {
                                id: check

                                anchors.right: parent.right
                                anchors.rightMargin: VelariInset.compact
                                anchors.verticalCenter: parent.verticalCenter
                                visible: root.expanded && cell.current
                                symbol: "checkmark"
                                font: VelariTypography.detailLabel
                                color: VelariTheme.sky
                            }
                        }
                    }
                }
            }
        }
    }
}
