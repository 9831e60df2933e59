import QtQuick
import Tavvel
import VelariUI

// Shows where the keys hold the pen.
Item {
    id: root

    required property SketchHand hand

    function show(): void {
        if (hand.activeFocus && !hand.pointing && hand.width > 0 && hand.height > 0 && LastInput.byKeys())
            hand.aim()
    }

    Component.onCompleted: show()
    x: hand.pointer.x
    y: hand.pointer.y
    visible: hand.pointing

    Connections {
        target: root.hand

        function onActiveFocusChanged() {
            root.show()
        }
        function onWidthChanged() { // what lies on a picture may have the keyboard before it has a place
            root.show()
        }
        function onHeightChanged() {
            root.show()
        }
    }

    component Hair: VelariPlate {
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
