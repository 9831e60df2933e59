import QtQuick
import QtQuick.Templates as T
import VelariUI

// Scrolls its content up and down, also to what the keyboard reaches, and page by page to what it doesn't:
//     VelariScrollView { id: view; Column { width: view.width; … } }
Flickable {
    id: root

    default property alias content: holder.data // what it scrolls
    property real cornerRadius: 0 // of a panel that it fills, whose corners would cut the scroll bar
    property real covered: 0 // so much at its lower edge, by what lies over it
    property real above: 0 // so far above its upper edge one still sees what scrolls, below a floating bar

    readonly property Item focused: Window.activeFocusItem

    function holds(item: Item): bool {
        while (item && item !== contentItem)
            item = item.parent
        return item !== null
    }
    function reveal(item: Item) {
        const place = item.mapToItem(contentItem, 0, 0).y
        const top = place < height / 4 ? 0 : place - VelariInset.label // with what is written above the first control
        const lowest = place + item.height + VelariInset.label + covered - height
        contentY = Math.max(0, Math.min(Math.max(contentY, lowest), top, contentHeight - height))
    }
    // Shows an item, and as much as possible of what stands below it.
    function revealFrom(item: Item) {
        contentY = Math.max(0, contentHeight - height)
        reveal(item)
    }

    // Page Up and Page Down. Whoever holds the keyboard outside of it may pass them on.
    function turn(event: var) {
        const pages = event.key === Qt.Key_PageDown ? 1 : event.key === Qt.Key_PageUp ? -1 : 0
        const place = Math.max(0, Math.min(contentY + pages * height * 0.9, contentHeight - height))
        if (pages !== 0 && place !== contentY) {
            contentY = place
            event.accepted = true
        }
    }

    Keys.onPressed: event => turn(event)
    onFocusedChanged: {
        const byKeyboard = focused && (focused.focusReason === Qt.TabFocusReason || focused.focusReason === Qt.BacktabFocusReason)
        if (byKeyboard && holds(focused))
            reveal(focused)
    }

    implicitWidth: holder.childrenRect.width
    implicitHeight: holder.childrenRect.height
    contentWidth: width
    contentHeight: holder.childrenRect.height
    boundsBehavior: Flickable.StopAtBounds
    interactive: contentHeight > height

    T.ScrollBar.vertical: VelariScrollBar {
        topPadding: Math.max(padding, root.cornerRadius - padding)
        bottomPadding: topPadding
    }

    VelariScrollEdge {
        view: root
        above: root.above
    }
    Item {
        id: holder

        width: root.width
        height: childrenRect.height
    }
}
