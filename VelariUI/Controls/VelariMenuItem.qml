import QtQuick
import QtQuick.Templates as T
import VelariUI

// One entry of a VelariMenu.
T.MenuItem {
    id: control

    property string symbol // before the text, as in VelariIcon
    property bool destructive: false // takes something away: in the danger colour
    property string shortcutText // shown at the right, "Strg+S" for example

    property color ink: highlighted ? VelariTheme.base : destructive ? VelariTheme.danger : VelariTheme.text
    readonly property real markWidth: menu && menu.marked ? 20 : 0
    readonly property real titleStart: label.titleStart
    readonly property real labelStart: markWidth + (menu ? menu.textStart - titleStart : 0)
    readonly property real shortcutRoom: shortcutText ? shortcut.implicitWidth + 24 : 0
    readonly property real arrowRoom: subMenu ? 20 : 0

    readonly property string line: text.replace(/\s*\n\s*/g, " ") // an entry is a line as long as there is room
    readonly property real fullWidth: labelStart + titleStart + VelariTextWidth.of(line, font) + shortcutRoom + arrowRoom

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: Math.max(28, implicitContentHeight + topPadding + bottomPadding)
    width: ListView.view ? ListView.view.width : implicitWidth
    horizontalPadding: VelariInset.field
    verticalPadding: VelariInset.small
    font: VelariTypography.body
    opacity: enabled ? 1 : 0.45
    // The arrow keys pass over headings and hidden entries. Qt refuses to take it from the one that was just chosen.
    activeFocusOnTab: enabled && height > 0 || activeFocus
    onImplicitWidthChanged: menu?.remeasure()
    onTitleStartChanged: menu?.remeasure()
    onCheckableChanged: menu?.remeasure()
    onToggled: toggle() // back: whoever shows a choice says by `checked` whether it is made

    Accessible.role: Accessible.MenuItem
    Accessible.name: text
    Accessible.checkable: checkable
    Accessible.checked: checked
    Accessible.onPressAction: clicked()

    indicator: VelariIcon {
        x: control.leftPadding
        anchors.verticalCenter: parent ? parent.verticalCenter : undefined
        visible: control.checkable && control.checked
        symbol: "checkmark"
        size: 14
        color: control.ink
    }
    arrow: VelariIcon {
        x: control.width - width - control.rightPadding
        anchors.verticalCenter: parent ? parent.verticalCenter : undefined
        visible: control.subMenu !== null
        symbol: "chevron.right"
        size: 12
        color: control.ink
    }
    contentItem: Item {
        implicitWidth: control.fullWidth // not the label's, which depends on the width that the menu gets
        implicitHeight: label.implicitHeight

        VelariLabel {
            id: label

            x: control.labelStart
            width: parent.width - x - (shortcut.visible ? control.shortcutRoom : 0) - control.arrowRoom
            anchors.verticalCenter: parent.verticalCenter
            text: control.line
            symbol: control.symbol
            color: control.ink
            font: control.font
            spacing: VelariGap.regular
            wrapMode: parent.width > 0 && parent.width < control.fullWidth ? Text.Wrap : Text.NoWrap // in a narrow window
        }
        Text {
            id: shortcut

            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            visible: text !== "" && parent.width >= control.fullWidth // in a narrow window the entry needs the room
            text: control.shortcutText
            textFormat: Text.PlainText
            color: control.highlighted ? VelariTheme.base : VelariTheme.muted
            font: VelariTypography.detail
        }
    }
    background: VelariPlate {
        radius: VelariRadius.icon
        color: control.highlighted ? VelariTheme.action : "transparent"
    }
}
