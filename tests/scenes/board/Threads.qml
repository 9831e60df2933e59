import QtQuick
import Samples
import Tavvel
import VelariUI

// The cards of a board with what is drawn behind and between them.
// carrying, connecting, surfacing, floors and zoom change what happens on it.
Rectangle {
    id: scene

    property alias carrying: board.carrying
    property alias connecting: board.connecting
    property alias surfacing: board.surfacing
    property alias floors: board.floors
    property alias zoom: board.zoom
    property alias center: board.center

    color: VelariTheme.base

    SampleBoard {
        id: board

        viewport: Qt.size(scene.width, scene.height)
    }
    CreatorDotCanvas {
        anchors.fill: parent
        picture: board.picture
    }
    Repeater {
        model: board.cards

        VelariSatinGlass {
            required property var modelData

            x: modelData.place.x
            y: modelData.place.y
            width: modelData.size.width
            height: modelData.size.height
            scale: board.zoom
            transformOrigin: Item.TopLeft
            outline: modelData.outline
            lift: modelData.lift
            support: modelData.support
        }
    }
    CreatorConnectionCanvas {
        anchors.fill: parent
        picture: board.picture
    }
    CreatorReflectionCanvas {
        anchors.fill: parent
        picture: board.picture
    }
    VelariGlassPlate {
        x: scene.width / 2 - 130
        y: scene.height - 66
        width: 260
        height: 44
        radius: 22
        scale: 0.955 + 0.045 * board.surfacing
        opacity: board.surfacing
    }
}
