import QtQuick
import QtQuick.Templates as T
import VelariUI

// A list that may be long: a row is made when it comes into view. The Tab key leads to one row, the arrow keys to others.
//     VelariList { id: list; delegate: VelariPlainButton { width: list.rowWidth; activeFocusOnTab: ListView.isCurrentItem } }
ListView {
    id: root

    readonly property real rowWidth: width - bar.implicitWidth
    readonly property Item focused: Window.activeFocusItem

    function lead(by: int) {
        if (currentIndex + by < 0 || currentIndex + by >= count)
            return
        currentIndex += by
        positionViewAtIndex(currentIndex, ListView.Contain)
        const row = currentItem instanceof Loader ? currentItem.item : currentItem
        row.forceActiveFocus(Qt.TabFocusReason)
    }

    onFocusedChanged: {
        let row = focused
        while (row && row.parent !== contentItem)
            row = row.parent
        if (!row)
            return
        currentIndex = indexAt(row.x, row.y)
        if (focused.focusReason === Qt.TabFocusReason || focused.focusReason === Qt.BacktabFocusReason)
            positionViewAtIndex(currentIndex, ListView.Contain)
    }
    Keys.onUpPressed: lead(-1)
    Keys.onDownPressed: lead(1)

    clip: true
    boundsBehavior: Flickable.StopAtBounds
    interactive: contentHeight > height
    keyNavigationEnabled: false
    highlightFollowsCurrentItem: false

    T.ScrollBar.vertical: VelariScrollBar {
        id: bar
    }
}
