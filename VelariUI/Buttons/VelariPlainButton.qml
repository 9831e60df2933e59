import QtQuick
import QtQuick.Templates as T
import VelariUI

// A button that is nothing but its label. The button styles build on it; contentItem takes any other label.
T.AbstractButton {
    id: control

    property string symbol // before the text, as in VelariIcon
    property bool iconOnly: false // the text is only spoken and shown as help
    property string help: iconOnly ? text : "" // shown when the pointer rests on the button
    property string shortcut // keys that press the button from anywhere in the window, "Ctrl+S" for example
    property bool destructive: false // takes something away: in the danger colour
    property color ink: VelariTheme.text // of the label
    property real radius: VelariRadius.icon // corners of the focus ring

    property color labelColor: currentInk // for styles whose label differs from their ink

    readonly property color currentInk: destructive ? VelariTheme.danger : ink

    implicitWidth: Math.max(implicitBackgroundWidth, implicitContentWidth + leftPadding + rightPadding)
    implicitHeight: Math.max(implicitBackgroundHeight, implicitContentHeight + topPadding + bottomPadding)
    font: VelariTypography.body
    verticalPadding: VelariInset.small
    hoverEnabled: true
    focusPolicy: Qt.TabFocus
    Keys.onReturnPressed: clicked()
    Keys.onEnterPressed: clicked()

    Accessible.role: Accessible.Button
    Accessible.name: text
    Accessible.onPressAction: clicked()

    contentItem: VelariLabel {
        text: control.text
        symbol: control.symbol
        iconOnly: control.iconOnly
        color: control.labelColor
        font: control.font
        alignment: Qt.AlignHCenter
    }

    Shortcut {
        sequence: control.shortcut
        enabled: control.enabled && control.visible
        onActivated: control.clicked()
    }
    VelariFocusRing {
        readonly property real room: control.background ? 0 : VelariInset.small // between bare text and ring

        control: control
        controlRadius: control.radius
        anchors.leftMargin: -VelariInset.focusOutset - room
        anchors.rightMargin: anchors.leftMargin
    }
    VelariHelp {
        control: control
        text: control.help
    }
}
