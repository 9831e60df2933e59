import QtQuick
import Tavvel
import VelariUI

// The middle of a bond, where it takes clicks.
VelariPlainButton {
    id: control

    required property MoleculeController molecule
    required property int index
    required property var part // a MoleculePart

    x: part.place.x - width / 2
    y: part.place.y - height / 2
    width: VelariSize.paletteControl
    height: VelariSize.paletteControl
    help: "Bindung in der Mitte auswählen"
    onClicked: molecule.tapBond(index)

    Accessible.name: part.spoken

    contentItem: null
    background: Item {}

    MoleculeMark {
        anchors.horizontalCenter: parent.horizontalCenter
        y: -8
        text: control.part.mark
    }
}
