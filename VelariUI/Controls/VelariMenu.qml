import QtQuick
import QtQuick.Templates as T
import VelariUI

// A menu of VelariMenuItem and VelariMenuSeparator. popup() opens it at the pointer, open() below its parent.
T.Menu {
    id: control

    readonly property bool marked: { // whether an entry can be checked: then the texts of all leave room for the mark
        for (let i = 0; i < count; ++i)
            if (itemAt(i).checkable)
                return true
        return false
    }
    readonly property real textStart: { // beside the widest symbol: the texts of all begin at one line
        let start = 0
        for (let i = 0; i < count; ++i)
            start = Math.max(start, itemAt(i).titleStart ?? 0)
        return start
    }

    y: parent ? parent.height + VelariGap.caption : 0
    implicitWidth: contentItem.implicitWidth + leftPadding + rightPadding
    implicitHeight: Math.min(contentItem.implicitHeight + topPadding + bottomPadding, T.Overlay.overlay ? T.Overlay.overlay.height - 16 : Infinity)
    margins: VelariInset.label
    padding: 5
    cascade: true
    overlap: 4
    focus: true

    delegate: VelariMenuItem {}
    contentItem: ListView {
        implicitWidth: {
            let widest = 140
            for (let i = 0; i < control.count; ++i)
                widest = Math.max(widest, control.itemAt(i).implicitWidth)
            return widest
        }
        implicitHeight: contentHeight
        model: control.contentModel
        currentIndex: control.currentIndex
        keyNavigationEnabled: false // the menu does that, and the list follows it
        interactive: contentHeight > height
        clip: interactive
        T.ScrollBar.vertical: VelariScrollBar {}
    }
    background: VelariPopupSurface {
        radius: VelariRadius.panel
    }
}
