import QtQuick
import Tavvel
import VelariUI

// The sheet on which the studio greets. It grows out of its right edge.
Item {
    id: root

    property bool compact: false // the book stands above the text, and out of the sheet
    property real progress: 1 // from 0 to 1, how far it has grown

    readonly property alias sheet: sheet // itself, without what is clear around it

    VelariPlate {
        id: sheet

        anchors {
            top: parent.top
            bottom: parent.bottom
            right: parent.right
            topMargin: Math.round(root.width * (root.compact ? 0.12 : 0.045))
            bottomMargin: root.compact ? 0 : anchors.topMargin
        }
        width: Math.round(root.width * root.progress)
        radius: 25.6
        color: EntryInk.paper
    }
}
