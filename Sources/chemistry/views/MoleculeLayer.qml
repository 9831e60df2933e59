import QtQuick
import Tavvel
import VelariUI

// A molecule on a page, with what it takes to draw it while the layer is active.
Item {
    id: root

    required property MoleculeController molecule
    property bool active: true
    property real zoom: 1 // pixels for each unit of the sheet
    property point offset // of the sheet's origin from the middle of the layer

    readonly property bool placing: molecule.placing !== ""

    function reach(piece: int) {
        const button = pieces.itemAt(piece)
        if (button)
            button.forceActiveFocus(Qt.TabFocusReason)
    }

    // The keyboard stays in the drawing when the piece or the bond that it was on is gone.
    function stay(gone: Item, before: Item) {
        if (!gone.activeFocus)
            return
        if (before)
            before.forceActiveFocus(Qt.TabFocusReason)
        else
            controls.reach()
    }

    enabled: active
    onActiveChanged: molecule.select()

    Binding {
        target: root.molecule
        property: "zoom"
        value: root.zoom
    }
    Binding {
        target: root.molecule
        property: "origin"
        value: Qt.point(root.width / 2 + root.offset.x, root.height / 2 + root.offset.y)
    }

    MoleculeBonds {
        molecule: root.molecule
    }
    Item {
        id: surface

        function place(event: var) {
            if (event.isAutoRepeat)
                return
            root.molecule.tapFree(Qt.point(cursor.x, cursor.y))
            if (!root.placing)
                controls.reachPieces()
        }

        objectName: "surface"
        anchors.fill: parent
        activeFocusOnTab: root.placing || activeFocus
        Keys.onReturnPressed: event => place(event)
        Keys.onEnterPressed: event => place(event)
        Keys.onSpacePressed: event => place(event)
        Keys.onLeftPressed: cursor.x -= 10
        Keys.onRightPressed: cursor.x += 10
        Keys.onUpPressed: cursor.y -= 10
        Keys.onDownPressed: cursor.y += 10
        Keys.onEscapePressed: controls.reachPieces()
        onActiveFocusChanged: {
            const room = VelariSize.paletteControl // the pieces lie between what is said and the tools
            const top = panel.y + status.height + room
            const bottom = panel.y + controls.y - room
            const place = root.molecule.freePlace(Qt.rect(panel.x + room, top, panel.width - 2 * room, bottom - top))
            cursor.x = place.x
            cursor.y = place.y
        }

        Accessible.role: Accessible.Canvas
        Accessible.name: root.molecule.guidance
        Accessible.focusable: root.placing

        TapHandler {
            longPressThreshold: 60 // a hand may take its time
            onTapped: point => root.molecule.tapFree(point.position)
        }
        Item {
            id: cursor

            visible: surface.activeFocus && root.placing

            VelariPlate {
                x: -width / 2
                y: -height / 2
                width: VelariSize.paletteControl
                height: width
                radius: VelariRadius.panel
                color: "transparent"
                lineWidth: VelariStroke.focus
                line: VelariTheme.action
            }
            Text {
                x: -width / 2
                y: -height / 2
                text: root.molecule.placing
                textFormat: Text.PlainText
                color: VelariTheme.muted
                font: VelariTypography.sectionTitle
            }
        }
    }
    Repeater {
        id: bonds

        model: root.molecule.bonds
        onItemRemoved: (index, item) => root.stay(item, itemAt(index - 1) ?? pieces.itemAt(0))

        MoleculeBondButton {
            objectName: "bond " + index
            molecule: root.molecule
            Keys.onEscapePressed: controls.reach()
        }
    }
    Repeater {
        id: pieces

        model: root.molecule.pieces
        onItemRemoved: (index, item) => root.stay(item, itemAt(index - 1))

        MoleculePieceButton {
            objectName: "piece " + index
            molecule: root.molecule
            onLed: piece => root.reach(piece)
            Keys.onEscapePressed: controls.reach()
        }
    }
    Item {
        id: panel

        x: VelariInset.railClearance + (root.molecule.student ? 0 : 222) // beside the list of substances
        y: VelariInset.railClearance
        width: root.width - x - (root.molecule.student ? VelariInset.railClearance : VelariInset.page)
        height: root.height - 2 * y
        visible: root.active

        MoleculeStatus {
            id: status

            objectName: "status"
            anchors.horizontalCenter: parent.horizontalCenter
            molecule: root.molecule
        }
        MoleculeControls {
            id: controls

            objectName: "controls"
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.bottom: parent.bottom
            molecule: root.molecule
            room: parent.width
            onChosen: {
                if (!LastInput.byKeys())
                    return
                if (root.placing)
                    surface.forceActiveFocus(Qt.TabFocusReason)
                else
                    root.reach(0)
            }
        }
    }
}
