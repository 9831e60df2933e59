import QtQuick
import VelariUI

// Shows what can be done with something on the board.
VelariMenu {
    id: root

    /// `entries` are BoardMenuEntry, the pointer is a place in the parent.
    function show(entries: var, pointer: point) {
        fill(root, entries)
        popup(parent, pointer.x, pointer.y)
    }
    function fill(menu: VelariMenu, entries: var) {
        while (menu.count > 0)
            menu.removeItem(menu.itemAt(0))
        for (const entry of entries) {
            if (entry.entries.length > 0) {
                const inner = submenu.createObject(root, { title: entry.title, enabled: entry.enabled })
                fill(inner, entry.entries)
                menu.addMenu(inner)
            } else {
                menu.addItem((entry.title === "" ? separator : item).createObject(menu.contentItem, { entry: entry }))
            }
        }
    }

    Component {
        id: item

        VelariMenuItem {
            property var entry

            text: entry.title
            symbol: entry.symbol
            enabled: entry.enabled
            onTriggered: { // once the menu has given the keyboard back, which the choice may lead elsewhere
                const chosen = entry
                Qt.callLater(() => chosen.choose())
            }
        }
    }
    Component {
        id: separator

        VelariMenuSeparator {
            property var entry
        }
    }
    Component {
        id: submenu

        VelariMenu {}
    }
}
