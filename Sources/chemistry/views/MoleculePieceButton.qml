import QtQuick
import Tavvel
import VelariUI

// A piece of a drawn molecule: takes clicks, and can be dragged while the tool for that is chosen. On the keyboard the
// arrow keys move it, or lead to the next piece.
VelariPlainButton {
    id: control

    required property MoleculeController molecule
    required property int index
    required property var part // a MoleculePart

    signal led(int piece) // the keyboard wants to another one

    function follow(event: var, x: int, y: int) {
        event.accepted = true
        if (molecule.selecting) {
            const step = event.modifiers & Qt.ShiftModifier ? 50 : 10
            molecule.drag(index, Qt.point(x * step, y * step))
            molecule.drop()
        } else {
            led(molecule.nextPiece(index, Qt.point(x, y)))
        }
    }

    x: part.place.x - width / 2
    y: part.place.y - height / 2
    implicitWidth: Math.max(VelariSize.paletteControl, implicitContentWidth + leftPadding + rightPadding)
    implicitHeight: Math.max(VelariSize.paletteControl, implicitContentHeight)
    horizontalPadding: VelariInset.compact
    verticalPadding: 0
    font: VelariTypography.sectionTitle
    text: part.text
    ink: part.picked ? VelariTheme.sky : VelariTheme.text
    radius: VelariRadius.panel
    onClicked: molecule.tapPiece(index)
    Keys.onLeftPressed: event => follow(event, -1, 0)
    Keys.onRightPressed: event => follow(event, 1, 0)
    Keys.onUpPressed: event => follow(event, 0, -1)
    Keys.onDownPressed: event => follow(event, 0, 1)

    Accessible.name: part.spoken

    background: VelariPlate {
        radius: control.radius
        color: VelariTheme.base
        lineWidth: control.part.picked ? VelariSize.hairline : 0
        line: VelariTheme.sky
    }

    DragHandler {
        target: null
        enabled: control.molecule.selecting
        dragThreshold: 6
        cursorShape: Qt.ClosedHandCursor
        onActiveTranslationChanged: {
            if (active)
                control.molecule.drag(control.index, Qt.point(activeTranslation.x, activeTranslation.y))
        }
        onActiveChanged: {
            if (!active)
                control.molecule.drop()
        }
    }
    MoleculeMark {
        anchors.horizontalCenter: parent.right
        anchors.verticalCenter: parent.top
        text: control.part.mark
    }
}
