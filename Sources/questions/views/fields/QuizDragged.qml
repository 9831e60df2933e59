import QtQuick
import QtQuick.Templates as T
import VelariUI

// Lets an item be dragged by its id to a QuizDropPlace. What the hand carries is a picture of the item; the item itself
// stays where it is. Held at the upper or lower end of a list that scrolls, it scrolls that list; on the board, whose
// cards may be higher than the window, it has the board follow.
//     Row { QuizDragged { key: row.id } … }
DragHandler {
    id: root

    required property string key // its id

    readonly property Item carried: Item {
        parent: root.parent ? root.parent.T.Overlay.overlay : null
        x: root.centroid.scenePosition.x - Drag.hotSpot.x
        y: root.centroid.scenePosition.y - Drag.hotSpot.y
        z: 1000
        opacity: 0.85

        property string key: root.key
        property alias picture: picture

        Drag.keys: ["quiz"]
        Drag.hotSpot: root.grip

        Image {
            id: picture

            transformOrigin: Item.TopLeft
        }
    }
    property point grip // where the hand holds it

    readonly property FrameAnimation scrolling: FrameAnimation {
        running: root.active
        onTriggered: root.scroll(Math.min(frameTime, 0.1)) // as fast where pictures take long
    }

    function scroll(seconds: real): void {
        let view = parent
        while (view && !(view instanceof Flickable && view.contentHeight > view.height) && !view["scrollCard"])
            view = view.parent
        if (!view)
            return
        const hand = view.mapFromItem(null, centroid.scenePosition.x, centroid.scenePosition.y).y
        const end = Math.min(48, view.height / 4) // the nearer to the end, the faster
        const way = Math.min(hand - end, 0) + Math.max(hand - view.height + end, 0)
        const step = Math.max(-end, Math.min(way, end)) * 20 * seconds
        if (view instanceof Flickable)
            view.contentY = Math.max(0, Math.min(view.contentY + step, view.contentHeight - view.height))
        else if (step !== 0)
            view["scrollCard"](parent, step)
    }

    target: null
    dragThreshold: 6
    onActiveChanged: {
        if (active) {
            const item = parent
            const corner = item.mapToItem(null, 0, 0)
            grip = Qt.point(centroid.scenePosition.x - corner.x, centroid.scenePosition.y - corner.y)
            carried.picture.scale = item.mapToItem(null, 0, 0, 1, 1).width
            item.grabToImage(result => {
                if (root.active)
                    carried.picture.source = result.url
            })
            carried.Drag.active = true
        } else {
            carried.Drag.start() // anew, for what lies under the hand may have been scrolled there
            carried.Drag.drop()
            carried.Drag.active = false
            carried.picture.source = ""
        }
    }
}
