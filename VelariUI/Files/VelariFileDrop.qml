import QtQuick

// Takes files that are dropped on its parent. It says that they were copied: from a file manager they would come as
// "moved", which might then delete them.
DropArea {
    property var take: files => false // gives whether it has a use for them

    anchors.fill: parent
    keys: ["text/uri-list"]
    onEntered: drag => drag.accept(Qt.CopyAction)
    onPositionChanged: drag => drag.accept(Qt.CopyAction)
    onDropped: drop => {
        if (take(drop.urls))
            drop.accept(Qt.CopyAction)
        else
            drop.accepted = false
    }
}
