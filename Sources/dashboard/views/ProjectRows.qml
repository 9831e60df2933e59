import QtQuick
import VelariUI
import Tavvel

// Projects one below the other in a page that scrolls. Only those that are seen have a row, and the arrow keys go from one
// to the next.
Item {
    id: root

    required property Flickable page // that scrolls
    required property DashboardActions actions
    property alias model: list.model
    property alias delegate: list.delegate // with a function `takeFocus`
    property bool compact: false // in a narrow window
    property real rowHeight: Math.round((compact ? 50 : 62) * Math.max(Surroundings.textScale, 1)) + 24 + VelariStroke.outline

    readonly property alias current: list.currentIndex // the row that the Tab key leads to

    // Shows the part of the list that the page shows.
    function follow() {
        const above = page.contentY - mapToItem(page.contentItem, 0, 0).y
        const hidden = Math.max(0, Math.min(above, height - list.height))
        list.y = hidden
        list.contentY = list.originY + hidden
    }
    function moveFocus(by: int) {
        const next = list.currentIndex + by
        if (next < 0 || next >= list.count)
            return
        list.currentIndex = next
        list.currentItem.takeFocus()
    }

    height: list.count * rowHeight
    onYChanged: follow()
    onHeightChanged: Qt.callLater(follow)
    Component.onCompleted: Qt.callLater(follow)

    Connections {
        target: root.page

        function onContentYChanged() {
            root.follow()
        }
        function onHeightChanged() {
            root.follow()
        }
        function onContentHeightChanged() {
            root.follow()
        }
    }
    ListView {
        id: list

        width: parent.width
        height: Math.min(root.page.height, parent.height)
        interactive: false
        keyNavigationEnabled: false
        highlightFollowsCurrentItem: false
        cacheBuffer: root.rowHeight * 4
        displayMarginBeginning: root.page.above ?? 0
        Keys.onDownPressed: root.moveFocus(1)
        Keys.onUpPressed: root.moveFocus(-1)

        delegate: ProjectRow {
            required property int index

            width: list.width
            height: root.rowHeight
            actions: root.actions
            compact: root.compact
            reachable: index === list.currentIndex
        }
    }
}
