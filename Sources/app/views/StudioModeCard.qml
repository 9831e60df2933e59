import QtQuick
import VelariUI
import Tavvel

// A kind of project on offer, with what becomes of it.
VelariPlainButton {
    id: control

    required property var mode // one of StudioModes.all
    property bool selected: false

    readonly property bool active: selected || hovered || activeFocus
    readonly property color color: VelariTheme.inks[mode.color]

    text: mode.name
    horizontalPadding: VelariInset.dialog
    verticalPadding: VelariInset.dialog
    radius: VelariTheme.radius

    Accessible.name: mode.name + ". " + mode.detail
    Accessible.description: "Öffnet den Editor"

    transform: Translate {
        y: control.active && !Surroundings.reducedMotion ? -VelariSize.modeLift : 0

        Behavior on y {
            VelariAnimation {
                motion: VelariMotion.selection
            }
        }
    }
    background: VelariGlassPlate {
        highlighted: control.active
        focused: control.visualFocus
        lift: control.active ? 0.65 : 0

        Behavior on lift {
            VelariAnimation {
                motion: VelariMotion.selection
            }
        }

        VelariGradient {
            anchors.fill: parent
            colors: [Qt.alpha(control.color, control.active ? VelariAlpha.modeSelected : VelariAlpha.modeIdle), Qt.alpha(control.color, 0)]
        }
    }
    contentItem: Column {
        spacing: VelariGap.row

        Item {
            width: parent.width
            height: VelariSize.modeIcon + VelariGap.block

            VelariIcon {
                anchors.verticalCenter: mark.verticalCenter
                symbol: control.mode.symbol
                font: VelariTypography.modeSymbol
                color: control.color
            }
            VelariIcon {
                id: mark

                anchors.right: parent.right
                y: Math.round((VelariSize.modeIcon - height) / 2)
                symbol: control.selected ? "checkmark.circle.fill" : "arrow.up.right"
                font: VelariTypography.section
                color: control.active ? VelariTheme.action : VelariTheme.muted
                opacity: control.active ? 1 : VelariAlpha.modeRest
            }
        }
        Text {
            width: parent.width
            text: control.mode.name
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: VelariTypography.pageTitle
            wrapMode: Text.Wrap
        }
        Text {
            // Cards beside each other are as high as each other: a short text takes two lines as well.
            width: parent.width
            height: Math.max(implicitHeight, 2 * line.height)
            text: control.mode.detail
            textFormat: Text.PlainText
            color: VelariTheme.muted
            font: VelariTypography.body
            wrapMode: Text.Wrap

            FontMetrics {
                id: line

                font: VelariTypography.body
            }
        }
    }
}
