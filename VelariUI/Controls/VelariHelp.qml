import QtQuick
import QtQuick.Templates as T
import VelariUI

// Says what a control is for when the pointer rests on it, or the keyboard.
Loader {
    id: root

    required property Item control // whose `hovered` and `visualFocus` it follows
    property string text // none shows nothing
    property bool beside: false // to the right of the control instead of below it
    property bool above: false // the control, or the hand
    property bool forKeys: true // the keyboard shows it, too

    // The menu or panel that an item stands in; null for the window itself.
    function panelOf(item: Item): Item {
        while (item && item.parent !== control.T.Overlay.overlay)
            item = item.parent
        return item
    }
    // Whether something has opened above the control, and is used now, or the control is just leaving the window.
    function covered(): bool {
        const used = panelOf(control.Window.activeFocusItem)
        return !control.Window.window || used !== null && used !== panelOf(control)
    }

    visible: false // it is nothing by itself, and there are many
    active: (control.hovered && LastInput.pointing || forKeys && control.visualFocus === true && !LastInput.pointing)
            && text !== "" && !covered()
    sourceComponent: VelariToolTip {
        parent: root.control
        x: root.beside ? parent.width + VelariGap.group / zoom : Math.round((parent.width - implicitWidth / zoom) / 2)
        y: root.beside ? Math.round((parent.height - height / zoom) / 2)
                       : root.above ? -(height + VelariGap.compact) / zoom : parent.height + VelariGap.compact / zoom
        text: root.text
        timeout: root.control?.visualFocus ? 5000 : -1 // the keyboard may stay there while somebody reads what lies below
        closePolicy: T.Popup.NoAutoClose // Escape is meant for what the keyboard is in
        visible: true
    }
}
