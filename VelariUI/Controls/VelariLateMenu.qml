import QtQuick
import VelariUI

// A menu to which one of many entries leads. Its own entries are made as soon as somebody comes to that one.
//     VelariLateMenu {
//         title: thing.name
//         entries: VelariLateEntries { VelariMenuItem { … } VelariMenuItem { … } }
//     }
VelariMenu {
    id: root

    property Component entries

    readonly property bool near: parent?.highlighted ?? false // the one that leads here

    function fill(): void {
        if (count > 0)
            return
        const all = entries.createObject(root).all
        for (let i = 0; i < all.length; ++i)
            addItem(all[i])
    }

    onNearChanged: {
        if (near)
            fill()
    }
    onAboutToShow: fill() // a screen reader comes to it directly
}
