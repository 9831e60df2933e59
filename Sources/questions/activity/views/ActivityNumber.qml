import QtQuick
import VelariUI

// The number of a row, in the colour by which it is known.
VelariPlate {
    id: root

    required property int index // of the row, from 0
    property int palette: index // its place in the palette

    function tint(place: int): color {
        return VelariTheme.groupColors[Math.max(place, 0) % VelariTheme.groupColors.length]
    }

    implicitWidth: VelariSize.activityIndex
    implicitHeight: VelariSize.activityIndex
    radius: width / 2
    color: Qt.alpha(line, 0.24)
    line: tint(palette)

    Text {
        anchors.centerIn: parent
        text: root.index + 1
        color: VelariTheme.text
        font: VelariTypography.sectionEmphasis
    }
}
