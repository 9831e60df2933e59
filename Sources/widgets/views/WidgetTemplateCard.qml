import QtQuick
import VelariUI
import Tavvel

// An arrangement with a small drawing of it.
Item {
    id: root

    required property widgetTemplateEntry modelData
    property bool own: false // the user's, who can remove it

    signal chosen
    signal removed

    implicitHeight: lines.height + 2 * VelariInset.panel

    VelariGlassPlate {
        anchors.fill: parent
        highlighted: choice.hovered
    }
    Column {
        id: lines

        x: VelariInset.panel
        y: VelariInset.panel
        width: parent.width - 2 * VelariInset.panel
        spacing: VelariGap.regular

        VelariPlainButton {
            id: choice

            objectName: "apply " + root.modelData.name
            width: parent.width
            padding: 0
            text: root.modelData.name + " anwenden"
            help: ""
            contentItem: Column {
                spacing: VelariGap.control

                Item {
                    id: drawing

                    width: parent.width
                    height: VelariSize.templatePreview

                    Repeater {
                        model: root.modelData.tiles

                        VelariPlate {
                            id: tile

                            required property widgetTemplateTile modelData

                            readonly property color ink: VelariTheme.inks[modelData.color]

                            x: drawing.width * modelData.place.x
                            y: drawing.height * modelData.place.y
                            width: Math.max(1, drawing.width * modelData.place.width - 3)
                            height: Math.max(1, drawing.height * modelData.place.height - 3)
                            radius: Math.min(VelariRadius.micro, height / 2)
                            color: Qt.alpha(tile.ink, VelariAlpha.templateEnd)
                            topColor: Qt.alpha(tile.ink, VelariAlpha.templateStart)
                        }
                    }
                }
                Text {
                    width: parent.width
                    text: root.modelData.name
                    textFormat: Text.PlainText
                    color: VelariTheme.text
                    font: VelariTypography.heading
                    elide: Text.ElideRight
                }
            }
            onClicked: root.chosen()
        }
        Item {
            width: parent.width
            height: Math.max(count.height, remove.visible ? remove.height : 0)

            Text {
                id: count

                anchors.verticalCenter: parent.verticalCenter
                text: root.modelData.tiles.length === 1 ? "1 Widget" : root.modelData.tiles.length + " Widgets"
                color: VelariTheme.muted
                font: VelariTypography.caption
            }
            VelariPlainButton {
                id: remove

                objectName: "discard " + root.modelData.name
                anchors.right: parent.right
                visible: root.own
                text: root.modelData.name + " entfernen"
                symbol: "trash"
                iconOnly: true
                destructive: true
                onClicked: root.removed()
            }
        }
    }
}
