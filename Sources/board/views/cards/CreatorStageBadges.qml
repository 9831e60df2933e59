import QtQuick
import Tavvel
import VelariUI

// Marks the colour of a stage, where it isn't the usual one, and that it has effects.
Grid {
    id: root

    required property CreatorCard card
    property bool beside: false // each other

    visible: card.colored || card.effects
    columns: beside ? 2 : 1
    horizontalItemAlignment: Grid.AlignHCenter
    verticalItemAlignment: Grid.AlignVCenter
    spacing: VelariGap.label

    VelariPlate {
        visible: root.card.colored
        width: VelariSize.floorDot
        height: width
        radius: width / 2
        color: root.card.tint
        lineWidth: 0.6
        line: Qt.alpha(VelariTheme.text, VelariAlpha.floorEdge)
    }
    VelariIcon {
        visible: root.card.effects
        symbol: "star.fill"
        font: VelariTypography.caption
        color: VelariTheme.accent
    }
}
