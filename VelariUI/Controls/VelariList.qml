import QtQuick
import QtQuick.Templates as T
import VelariUI

// A list that may be long: a row is made when it comes into view. The Tab key leads to one row; the arrow keys,
// Home and End lead to others.
//     VelariList {
//         id: list
//         delegate: VelariPlainButton {
//             width: list.rowWidth
//             activeFocusOnTab: ListView.isCurrentItem || activeFocus // Qt refuses to take it from a focused row
//         }
//     }
ListView {
    id: root

    readonly property real rowWidth: width - bar.implicitWidth

    function lead(next: int) {
        if (next < 0 || next >= count)
            return
        positionViewAtIndex(next, ListView.Contain)
        const row = itemAtIndex(next)
        const control = row.item ?? row // a Loader has one, and so do rows of several controls
        control.forceActiveFocus(Qt.TabFocusReason) // which makes it the current one
    }

    function follow(focused: Item): void {
        let row = focused
        while (row && row.parent !== contentItem)
            row = row.parent
        if (!row)
            return
        const byTab = focused.focusReason === Qt.TabFocusReason || focused.focusReason === Qt.BacktabFocusReason
        if (row !== currentItem) // which is there, too, when it has been scrolled away; then no place leads to it
            currentIndex = indexAt(row.x, row.y)
        if (byTab)
            positionViewAtIndex(currentIndex, ListView.Contain)
    }

    Connections { // no binding: another row can get the keyboard by what follows
        target: root.Window.window

        function onActiveFocusItemChanged() {
            root.follow(target.activeFocusItem)
        }
    }
    Keys.onUpPressed: lead(currentIndex - 1)
    Keys.onDownPressed: lead(currentIndex + 1)
    Keys.onPressed: event => {
        event.accepted = event.key === Qt.Key_Home || event.key === Qt.Key_End
        if (event.accepted)
            lead(event.key === Qt.Key_Home ? 0 : count - 1)
    }

    Accessible.role: Accessible.List

    boundsBehavior: Flickable.StopAtBounds
    interactive: contentHeight > height
    keyNavigationEnabled: false
    highlightFollowsCurrentItem: false

    T.ScrollBar.vertical: VelariScrollBar {
        id: bar
    }

    VelariScrollEdge {
        view: root
        above: VelariInset.focusOutset
    }
}
