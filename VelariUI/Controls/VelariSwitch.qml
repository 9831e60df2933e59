import QtQuick
import QtQuick.Templates as T
import VelariUI

// Turns something on and off. The text stands at the left, the switch at the right end of the control.
T.Switch {
    id: control

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: Math.max(implicitIndicatorHeight, implicitContentHeight) + topPadding + bottomPadding
    verticalPadding: VelariInset.edge
    font: VelariTypography.body
    opacity: enabled ? 1 : 0.45
    hoverEnabled: true
    focusPolicy: Qt.TabFocus

    Accessible.role: Accessible.CheckBox
    Accessible.name: text
    Accessible.checkable: true
    Accessible.checked: checked
    Accessible.onToggleAction: toggleByReader()
    Accessible.onPressAction: toggleByReader()

    function toggleByReader() {
        if (!enabled)
            return
        toggle()
        toggled()
    }

    contentItem: Text {
        rightPadding: control.indicator.width + (control.text ? VelariGap.group : 0)
        text: control.text
        textFormat: Text.PlainText
        color: VelariTheme.text
        font: control.font
        verticalAlignment: Text.AlignVCenter
        wrapMode: Text.Wrap
    }
    indicator: VelariPlate {
        x: control.width - width - control.rightPadding
        y: Math.round((control.height - height) / 2)
        implicitWidth: 36
        implicitHeight: 20
        radius: height / 2
        color: control.checked ? VelariTheme.action : Qt.alpha(VelariTheme.text, control.hovered ? 0.26 : 0.2)

        Behavior on color {
            VelariAnimation {
                motion: VelariMotion.hover
            }
        }

        VelariPlate {
            x: 2 + control.visualPosition * (parent.width - width - 4)
            y: 2
            width: 16
            height: 16
            radius: 8
            color: control.checked ? VelariTheme.base : VelariTheme.text

            Behavior on x {
                enabled: !control.down

                VelariAnimation {
                    motion: VelariMotion.hover
                }
            }
        }
        VelariFocusRing {
            control: control
            anchors.fill: parent
            controlRadius: parent.radius
        }
    }
}
