import QtQuick
import VelariUI

// How answers are given, typed or written by hand, and sheets to work them out on.
VelariPlate {
    id: root

    property bool drawing: false
    property bool compact: false // without titles
    property bool sketches: false // there are sheets
    property bool ready: false // and a task to lay them on

    signal chosen(bool drawing)
    signal sketchWanted // another sheet

    readonly property Item current: drawing ? draw : type

    component Tool: VelariPlainButton {
        id: tool

        required property bool draws

        readonly property bool selected: root.drawing === draws

        height: Math.max(44, implicitHeight)
        width: Math.max(44, implicitWidth)
        horizontalPadding: VelariInset.panel
        iconOnly: root.compact
        ink: selected ? VelariTheme.base : VelariTheme.text
        font: VelariTypography.detailEmphasis
        radius: height / 2
        checkable: true
        checked: selected
        onClicked: root.chosen(draws)
    }

    width: row.width + 2 * row.x
    height: row.height + 2 * row.y
    radius: height / 2
    color: VelariTheme.opaqueGlass

    VelariPlate {
        x: row.x + root.current.x
        y: row.y
        width: root.current.width
        height: row.height
        radius: height / 2
        color: VelariTheme.sky

        Behavior on x {
            VelariAnimation {
                motion: VelariMotion.detail
            }
        }
    }
    Row {
        id: row

        x: VelariInset.small
        y: VelariInset.small
        spacing: VelariGap.caption

        Tool {
            id: type

            objectName: "type"
            draws: false
            text: "Tippen"
            symbol: "keyboard"
        }
        Tool {
            id: draw

            objectName: "draw"
            draws: true
            text: "Zeichnen"
            symbol: "pencil.tip"
        }
        Rectangle {
            anchors.verticalCenter: parent.verticalCenter
            width: 1
            height: 22
            visible: root.sketches
            color: Qt.alpha(VelariTheme.text, 0.2)
        }
        VelariPlainButton {
            id: sketch

            objectName: "sketch"
            height: draw.height
            horizontalPadding: VelariInset.panel
            visible: root.sketches
            text: "Skizze"
            symbol: "plus"
            help: "Skizze einfügen"
            font: VelariTypography.detailEmphasis
            radius: height / 2
            enabled: root.ready
            opacity: enabled ? 1 : 0.45
            onClicked: root.sketchWanted()

            Accessible.name: help

            contentItem: Row {
                spacing: VelariGap.caption

                VelariLabel {
                    anchors.verticalCenter: parent.verticalCenter
                    text: sketch.text
                    symbol: sketch.symbol
                    iconOnly: root.compact
                    color: sketch.labelColor
                    font: sketch.font
                }
                VelariIcon {
                    anchors.verticalCenter: parent.verticalCenter
                    visible: root.compact
                    symbol: "pencil.and.scribble"
                    font: sketch.font
                    color: sketch.labelColor
                }
            }
        }
    }
}
