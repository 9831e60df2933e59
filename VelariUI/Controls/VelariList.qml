import QtQuick
import QtQuick.Templates as T
import VelariUI

// A list that may be long: a row is made when it comes into view. It scrolls to the row that the keyboard reaches.
//     VelariList { id: list; model: …; delegate: VelariPlainButton { width: list.rowWidth } }
ListView {
    id: root

    readonly property real rowWidth: width - bar.implicitWidth
    readonly property Item focused: Window.activeFocusItem

    onFocusedChanged: {
        let row = focused
        while (row && row.parent !== contentItem)
            row = row.parent
        if (row && (focused.focusReason === Qt.TabFocusReason || focused.focusReason === Qt.BacktabFocusReason))
            positionViewAtIndex(indexAt(row.x, row.y), ListView.Contain)
    }

    clip: true
    boundsBehavior: Flickable.StopAtBounds
    interactive: contentHeight > height
    keyNavigationEnabled: false

    T.ScrollBar.vertical: VelariScrollBar {
        id: bar
    }
}
