import QtQuick
import Tavvel
import VelariUI

// One of them. It has the size of the view: it is as easy to hit however small the board is shown.
MouseArea {
    id: root

    required property CreatorCardPort port
    required property Item boardView
    required property string cardName
    required property real zoom

    property point start
    property bool drawing: false // a connection

    function follow(): void {
        if (port.keyboard && !activeFocus)
            forceActiveFocus(Qt.OtherFocusReason)
    }
    function place(mouse: var): point {
        return mapToItem(boardView, mouse.x, mouse.y)
    }

    width: 32
    height: width
    scale: 1 / zoom
    hoverEnabled: true
    preventStealing: true
    activeFocusOnTab: true
    containmentMask: CreatorPortSpot {
        port: root.port
        side: root.width
        zoom: root.zoom
    }

    onContainsMouseChanged: port.hovered(containsMouse)
    onPressed: mouse => start = place(mouse)
    onPositionChanged: mouse => {
        if (!pressed)
            return
        const pointer = place(mouse)
        drawing = drawing || Math.hypot(pointer.x - start.x, pointer.y - start.y) >= 4
        if (drawing)
            port.dragged(pointer)
    }
    onReleased: mouse => {
        if (drawing)
            port.dropped(place(mouse))
        else // a hand that isn't quite still may have come to another port that is close by
            port.clicked()
        drawing = false
    }
    onCanceled: {
        if (drawing)
            port.dragCancelled()
        drawing = false
    }
    Component.onCompleted: follow()
    onActiveFocusChanged: {
        if (activeFocus && !port.keyboard)
            port.focused()
    }
    Keys.onReturnPressed: port.clicked()
    Keys.onEnterPressed: port.clicked()
    Keys.onSpacePressed: port.clicked()

    Accessible.role: Accessible.Button
    Accessible.name: cardName + ", " + port.spokenName
    Accessible.description: port.spokenState
    Accessible.focusable: true
    Accessible.onPressAction: port.clicked()

    Connections {
        target: root.port

        function onChanged(): void {
            root.follow()
        }
    }
    VelariPlate {
        anchors.centerIn: parent
        visible: root.port.highlighted
        scale: Math.max(root.zoom, 1) // large enough to be seen
        width: VelariSize.port
        height: width
        radius: width / 2
        color: VelariTheme.opaqueGlass
        lineWidth: VelariStroke.port
        line: VelariTheme.accent
        core: root.port.filled ? VelariSize.portCore : 0
        coreColor: VelariTheme.accent

        VelariFocusRing { // the card has one too as long as one of its ports has the keyboard
            control: root
            anchors.fill: parent
            controlRadius: parent.radius
        }
    }
    Loader {
        active: root.containsMouse && LastInput.pointing
        sourceComponent: VelariToolTip {
            parent: root
            text: root.port.source ? "Verbindung abbrechen" : "Verbinden – ziehen oder anklicken"
            visible: true
        }
    }
}
