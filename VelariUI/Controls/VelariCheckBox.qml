import QtQuick
import QtQuick.Templates as T
import VelariUI

// A choice that is made or not, with its text beside it.
T.CheckBox {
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
        leftPadding: control.indicator.width + (control.text ? VelariGap.regular : 0)
        text: control.text
        textFormat: Text.PlainText
        color: VelariTheme.text
        font: control.font
        verticalAlignment: Text.AlignVCenter
        wrapMode: Text.Wrap
    }
    indicator: VelariPlate {
        x: control.leftPadding
        y: Math.round((control.height - height) / 2)
        implicitWidth: 18
        implicitHeight: 18
        radius: VelariRadius.cell
        color: control.checked ? VelariTheme.action : Qt.alpha(VelariTheme.text, control.hovered ? 0.14 : 0.08)
        lineWidth: control.checked ? 0 : VelariStroke.outline
        line: VelariTheme.muted

        VelariIcon {
            anchors.centerIn: parent
            visible: control.checked
            symbol: "checkmark"
            size: 14
            color: VelariTheme.base
        }
        VelariFocusRing {
            control: control
            anchors.fill: parent
            controlRadius: parent.radius
        }
    }
}
