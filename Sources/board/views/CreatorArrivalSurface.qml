import QtQuick
import VelariUI
import Tavvel

// The dots of the board. They fade in while a board opens and its controls surface among them.
CreatorDotCanvas {
    id: root

    property bool revealsGrid // set it before the view is complete

    VelariAnimation on opacity {
        motion: VelariMotion.entryGrid
        running: root.revealsGrid
        from: 0
        to: 1
    }
}
