import QtQuick
import QtQuick.Layouts
import VelariUI

// A row of tiles that share their lights: the light under the pointer and that of the chosen tile glide from one tile to
// the next. Where their words are too long for one row, they take several.
//     QuizSelectionGroup { id: group; QuizSelection { group: group; … } QuizSelection { group: group; … } }
Item {
    id: root

    default property alias tiles: row.data
    property Item hovered // the tile under the pointer
    property Item selected // the one chosen tile

    readonly property var needs: { // the least width of each tile
        const tiles = Array.from(row.children).filter(tile => tile instanceof QuizSelection)
        return tiles.map(tile => tile.leastWidth)
    }
    readonly property real widest: Math.max(0, ...needs)

    implicitWidth: row.implicitWidth
    implicitHeight: row.implicitHeight

    component Light: VelariPlate {
        id: light

        property Item tile
        property Item shown // the tile that it is on, or was on when it went out
        property var motion

        readonly property bool gliding: tile !== null && shown !== null && opacity > 0

        onTileChanged: {
            if (tile)
                shown = tile
        }
        x: shown ? shown.x : 0
        y: shown ? shown.y : 0
        width: shown ? shown.width : 0
        height: shown ? shown.height : 0
        radius: VelariRadius.choice
        opacity: tile ? 1 : 0

        Behavior on x {
            enabled: light.gliding

            VelariAnimation {
                motion: light.motion
            }
        }
        Behavior on y {
            enabled: light.gliding

            VelariAnimation {
                motion: light.motion
            }
        }
        Behavior on opacity {
            VelariAnimation {
                motion: light.motion
            }
        }
    }

    Light {
        tile: root.selected
        motion: VelariMotion.contentChange
        color: Qt.alpha(shown ? shown.tint : "black", 0.095)
        line: shown ? shown.tint : "transparent"
    }
    Light {
        tile: root.hovered && root.hovered.enabled ? root.hovered : null
        motion: VelariMotion.hover
        color: Qt.alpha(shown ? shown.tint : "black", 0.085)
    }
    GridLayout {
        id: row

        width: parent.width
        columnSpacing: VelariGap.compact
        rowSpacing: VelariGap.compact
        columns: {
            const together = root.needs.reduce((sum, need) => sum + need + columnSpacing, -columnSpacing)
            const fitting = Math.floor((width + columnSpacing) / (root.widest + columnSpacing))
            return Math.max(together <= width ? root.needs.length : fitting, 1)
        }
    }
    HoverHandler {
        onHoveredChanged: {
            if (!hovered)
                root.hovered = null
        }
    }
}
