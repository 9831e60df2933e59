import QtQuick
import Tavvel
import VelariUI

// The dots of the board. When it opens, they fade in while its controls surface among them.
CreatorDotCanvas {
    id: root

    property bool revealsGrid // what it says in the beginning counts

    Component.onCompleted: if (revealsGrid) fade.start()

    VelariAnimation {
        id: fade

        motion: VelariMotion.entryGrid
        target: root
        property: "opacity"
        from: 0
        to: 1
    }
}
