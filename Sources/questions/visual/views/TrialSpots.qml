import QtQuick
import Tavvel
import VelariUI

// Lies on a picture in which places are looked for, and marks those that were found.
Item {
    id: root

    required property QuizSpotTrial search

    objectName: "spots"
    anchors.fill: parent

    TapHandler {
        onTapped: point => root.search.tap(point.position, Qt.size(root.width, root.height))
    }
    Repeater {
        model: root.search.found

        Rectangle {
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
}
