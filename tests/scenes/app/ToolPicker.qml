import QtQuick
import Samples
import Tavvel
import VelariUI

// The tools of a workspace, to be shown or hidden. open names a section that is unfolded, sought what is searched.
Rectangle {
    id: scene

    property string open: "Mathematik"
    property string sought

    color: VelariTheme.base
    Component.onCompleted: {
        studio.start.show(["sketch", "tasks"], false)
        unfold(picker)
    }

    function unfold(item: Item) {
        if (item.objectName === open)
            item.expanded = true
        for (let i = 0; i < item.children.length; ++i)
            unfold(item.children[i])
    }

    SampleStudio {
        id: studio
    }
    VelariScrollView {
        anchors.fill: parent
        anchors.margins: 24

        WorkspaceToolPicker {
            id: picker

            width: Math.min(parent.width, 460)
            draft: studio.start
            query: scene.sought
        }
    }
}
