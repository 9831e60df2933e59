import QtQuick
import QtQuick.Templates as T
import VelariUI

// A menu that ends with an entry for each of some things. There may be hundreds, and their entries take time: they are
// made as soon as it opens, at first those that a window shows.
//     VelariLongMenu {
//         things: root.projects
//         entry: VelariMenuItem {
//             required property var thing
//             text: thing.title
//         }
//     }
VelariMenu {
    id: root

    property var things: []
    property Component entry // a VelariMenuItem, or a VelariMenu that leads on
    readonly property int atOnce: 40 // as many as a high window shows

    property int made: 0

    function more(): void {
        const next = things.slice(made, made + atOnce)
        made += next.length
        for (const thing of next) {
            const added = entry.createObject(contentItem, {thing: thing})
            if (added instanceof T.Menu)
                addMenu(added)
        }
    }
    function empty(): void {
        for (; made > 0; --made) {
            const menu = menuAt(count - 1)
            if (menu)
                removeMenu(menu)
            else
                removeItem(itemAt(count - 1))
        }
    }

    onAboutToShow: {
        empty()
        more()
    }
    onClosed: { // once the chosen one has done its work
        Qt.callLater(() => {
            if (!visible)
                empty()
        })
    }

    readonly property Timer following: Timer {
        interval: 30
        repeat: true
        running: root.opened && root.made < root.things.length
        onTriggered: root.more()
    }
}
