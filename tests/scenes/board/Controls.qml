import QtQuick
import Samples
import Tavvel
import VelariUI

// All that floats above a board. The other properties are those of CreatorBoardControls.
Rectangle {
    id: scene

    property alias category: controls.category
    property alias selecting: controls.selecting
    property alias world: controls.world
    property alias branching: controls.branching
    property string unpinned
    property string searching

    color: VelariTheme.base
    Component.onCompleted: CategoryRailPin.pinned = unpinned === ""

    SampleSession {
        id: sample
    }
    SampleBoard {
        id: board

        viewport: Qt.size(scene.width, scene.height)
    }
    CreatorDotCanvas {
        anchors.fill: parent
        picture: board.picture
    }
    CreatorBoardControls {
        id: controls

        anchors.fill: parent
        selectedCount: 3
        canGroup: true
        onCategoryChosen: name => category = name
        onSelectionToggled: selecting = !selecting
        addQuestion: kind => false
        information: VelariGlassPlate {
            width: parent.width
            height: 42

            CreatorQuizSettings {
                x: parent.width - width - 8
                session: sample.session
            }
        }
    }
}
