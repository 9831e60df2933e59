import QtQuick
import Tavvel
import VelariUI

// A round button of a rail at the edge of a view. Its help opens beside the rail.
VelariPlainButton {
    id: control

    property bool active: false // it stands for what is open now

    implicitWidth: VelariSize.railButton
    implicitHeight: VelariSize.railButton
    iconOnly: true
    help: ""
    ink: VelariTheme.action
    labelColor: active ? VelariTheme.base : currentInk
    font: VelariTypography.toolSymbol
    radius: height / 2

    property string hint // shown when the pointer rests on it

    background: VelariPlate {
        radius: height / 2
        color: control.active ? control.currentInk : Qt.alpha(VelariTheme.text, 0.055)

        VelariPlate {
            anchors.fill: parent
            radius: height / 2
            color: "transparent"
            lineWidth: 2
            line: control.currentInk
            opacity: control.hovered ? 1 : 0

            Behavior on opacity {
                VelariAnimation {
                    motion: VelariMotion.contentChange
                }
            }
        }
    }

    VelariHelp {
        control: control
        text: control.hint
        beside: true
    }
}
