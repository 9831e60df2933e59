import QtQuick
import QtQuick.Templates as T
import VelariUI

// Lets an item be dragged by its id to a QuizDropPlace. What the hand carries is a picture of the item; the item itself
// stays where it is.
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

    target: null
    dragThreshold: 6
    onActiveChanged: {
        if (active) {
            const item = parent
            const corner = item.mapToItem(null, 0, 0)
            grip = Qt.point(centroid.scenePressPosition.x - corner.x, centroid.scenePressPosition.y - corner.y)
            carried.picture.scale = item.mapToItem(null, 0, 0, 1, 1).width
            item.grabToImage(result => {
                if (root.active)
                    carried.picture.source = result.url
            })
            carried.Drag.active = true
        } else {
            carried.Drag.drop()
            carried.Drag.active = false
            carried.picture.source = ""
        }
    }
}
