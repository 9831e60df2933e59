import QtQuick
import Tavvel
import VelariUI

// Lies on a picture in which places are looked for, and marks those that were found.
Item {
    id: root

    required property QuizSpotTrial search

    objectName: "spots"
    anchors.fill: parent

    function look(place: point): void {
        search.tap(place, Qt.size(width, height))
    }

    SketchHand { // for the keys; a pointer may also scroll here, and then doesn't tap
        id: hand

        objectName: "finger"
        anchors.fill: parent
        focus: true
        taps: true
        onPressed: place => {
            if (pointing)
                root.look(place)
        }

        Accessible.role: Accessible.Canvas
        Accessible.name: "Bild"
        Accessible.description: "Mit Pfeiltasten zielen, mit Leertaste antippen."

        TapHandler {
            onTapped: point => root.look(point.position)
        }
    }
    Repeater {
        model: root.search.found

        VelariPlate {
            required property point modelData

            objectName: "foundSpot"
            x: root.width * modelData.x - width / 2
            y: root.height * modelData.y - height / 2
            width: mark.width + 2
            height: width
            radius: width / 2
            color: VelariTheme.base

            VelariIcon {
                id: mark

                anchors.centerIn: parent
                symbol: "checkmark.circle.fill"
                size: 22
                color: VelariTheme.success
            }
        }
    }
    VelariPlate { // so that the pointer is seen on any picture
        x: hand.pointer.x - width / 2
        y: hand.pointer.y - height / 2
        width: 31
        height: width
        radius: width / 2
        visible: hand.pointing
        color: Qt.alpha(VelariTheme.base, 0.75)
    }
    SketchPointer {
        hand: hand
    }
}
