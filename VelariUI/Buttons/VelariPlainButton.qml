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
    property real radius: VelariRadius.icon // corners of the focus ring, and of a plate
    property color ringInk: VelariTheme.action // its colour, on surfaces that don't follow the appearance

    property color labelColor: currentInk // for styles whose label differs from their ink

    readonly property color currentInk: destructive ? VelariTheme.danger : ink

    function clickByKey(event: var) {
        if (!event.isAutoRepeat) // a key that is held answers nothing that it has opened, and does nothing twice
            clicked()
    }

    function accessibleToggleAction() { // Qt asks for it where the button is a choice
        if (enabled)
            clicked()
    }

    // A button that can't be pressed any more must not keep the keyboard. If nobody else has taken it, it goes on from here,
    // and from a button that is gone to what lies nearest: the next Return shouldn't close the window.
    function passKeyboard() {
        if (!parent) // it was in a row that has been removed
            return
        const isWithin = (item, around) => { // a view that has just closed would no longer find a function of the button's
            while (item && item !== around)
                item = item.parent
            return item !== null
        }
        if (enabled && visible || !isWithin(control, Window.activeFocusItem))
            return
        const next = nextItemInFocusChain()
        const last = nextItemInFocusChain(false)
        let around = parent
        while (around && !isWithin(next, around) && !isWithin(last, around))
            around = around.parent
        const item = visible || isWithin(next, around) ? next : last
        item.forceActiveFocus(Qt.ShortcutFocusReason) // which scrolls nothing
    }

    onActiveFocusChanged: {
        if (!activeFocus && !enabled && parent?.enabled)
            Qt.callLater(passKeyboard)
    }
    onVisibleChanged: {
        if (activeFocus && !visible)
            Qt.callLater(passKeyboard)
    }

    implicitWidth: Math.max(implicitBackgroundWidth, implicitContentWidth + leftPadding + rightPadding)
    implicitHeight: Math.max(implicitBackgroundHeight, implicitContentHeight + topPadding + bottomPadding)
    font: VelariTypography.body
    verticalPadding: VelariInset.small
    hoverEnabled: true
    focusPolicy: Qt.TabFocus
    onToggled: toggle() // back: whoever shows a choice says by `checked` whether it is made
    Keys.onReturnPressed: event => clickByKey(event)
    Keys.onEnterPressed: event => clickByKey(event)

    Accessible.role: Accessible.Button
    Accessible.name: text
    Accessible.onPressAction: accessibleToggleAction()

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
        readonly property bool bare: control.background === null
        readonly property real room: bare && control.leftPadding === 0 ? VelariInset.small : 0 // between bare text and ring
        // A bare symbol takes clicks from farther around than its ring reaches.
        readonly property real wide: bare && control.iconOnly ? (control.width - control.implicitContentWidth) / 2 : 0
        readonly property real high: bare && control.iconOnly ? (control.height - control.implicitContentHeight) / 2 - room : 0

        control: control
        controlRadius: control.radius
        ink: control.ringInk
        anchors.leftMargin: Math.max(wide, 0) - VelariInset.focusOutset - room
        anchors.rightMargin: anchors.leftMargin
        anchors.topMargin: Math.max(high, 0) - VelariInset.focusOutset
        anchors.bottomMargin: anchors.topMargin
    }
    VelariHelp {
        control: control
        text: control.help
    }
}
