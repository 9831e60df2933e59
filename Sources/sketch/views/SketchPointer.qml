import QtQuick
import Tavvel
import VelariUI

// Shows where the keys hold the pen.
Item {
    id: root

    required property SketchHand hand

    x: hand.pointer.x
    y: hand.pointer.y
    visible: hand.pointing

    Connections {
        target: root.hand

        function onActiveFocusChanged() {
            if (root.hand.activeFocus && LastInput.byKeys())
                root.hand.aim()
        }
    }

    component Hair: Rectangle {
        anchors.centerIn: parent
        width: 23
        height: 2
        radius: 1
        color: VelariTheme.action
    }

    Hair {}
    Hair {
        rotation: 90
    }
}
