import QtQuick
import Tavvel
import VelariUI

// Offers the colours of floors and folders, and any other colour. It shows `selected` and asks its owner to change it.
Column {
    id: root

    property string selected: standard // a name of the palette, or "#1A2B3C"

    readonly property string standard: FloorPalette.colors[0].name
    readonly property var preset: FloorPalette.colors.find(color => color.name === selected)
    readonly property color ink: preset ? VelariTheme.inks[preset.ink] : selected

    signal select(string color) // another colour was chosen

    spacing: VelariGap.section

    VelariLabel {
        text: "Farbe"
        symbol: "paintpalette"
        font: VelariTypography.heading
    }
    Row {
        spacing: VelariGap.regular

        Repeater {
            model: FloorPalette.colors

            VelariPlainButton {
                id: swatch

                required property var modelData

                readonly property bool chosen: modelData.name === root.selected

                objectName: modelData.name
                text: modelData.name
                iconOnly: true
                radius: height / 2
                checkable: true
                checked: chosen
                onClicked: root.select(modelData.name)

                background: VelariPlate {
                    implicitWidth: VelariSize.ruleSwatch
                    implicitHeight: VelariSize.ruleSwatch
                    radius: height / 2
                    color: VelariTheme.inks[swatch.modelData.ink]
                }
                contentItem: Item {
                    VelariIcon {
                        anchors.centerIn: parent
                        visible: swatch.chosen
                        symbol: "checkmark"
                        color: VelariTheme.base
                        size: 16
                    }
                }
            }
        }
    }
    Item {
        width: parent.width
        height: Math.max(title.height, well.height)

        Text {
            id: title

            anchors.verticalCenter: parent.verticalCenter
            text: "Eigene Farbe"
            color: VelariTheme.text
            font: VelariTypography.body
        }
        VelariColorWell {
            id: well

            objectName: "own"
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            text: title.text
            value: root.ink
            onPicked: newValue => root.select(String(newValue))
        }
    }
    RulesPanel.Action {
        text: "Standard wiederherstellen"
        onClicked: root.select(root.standard)
    }
}
