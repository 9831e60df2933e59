import QtQuick
import Tavvel
import VelariUI

// Has clicks change the bonds of rings, or take rings away.
Row {
    id: root

    required property RingController rings

    readonly property var names: ["Einfachbindung", "Doppelbindung", "Dreifachbindung"]

    spacing: VelariGap.inlineGap

    Repeater {
        model: 3

        RingChoice {
            id: bond

            required property int index

            objectName: "bond" + (index + 1)
            text: root.names[index]
            current: root.rings.tool === "bond" && root.rings.count === index + 1
            onClicked: root.rings.chooseBond(index + 1)

            contentItem: Item {
                Column {
                    anchors.centerIn: parent
                    spacing: VelariGap.caption

                    Repeater {
                        model: bond.index + 1

                        VelariPlate {
                            width: 26
                            height: 2
                            radius: 1
                            color: bond.labelColor
                        }
                    }
                }
            }
        }
    }
    RingChoice {
        objectName: "eraser"
        text: "Ring entfernen"
        symbol: "eraser"
        current: root.rings.tool === "erase"
        mark: VelariTheme.danger
        onClicked: root.rings.chooseEraser()
    }
}
