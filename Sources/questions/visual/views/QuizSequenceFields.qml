import QtQuick
import Tavvel
import VelariUI

// The pictures that players put into order, in the right one.
Column {
    id: root

    required property QuestionController question
    required property QuizVisualController visual

    readonly property int columns: Math.max(1, Math.min(Math.floor((width + 8) / 187), visual.places))

    spacing: 8

    Item {
        width: parent.width
        height: Math.max(title.height, add.height)

        Text {
            id: title

            anchors.verticalCenter: parent.verticalCenter
            width: add.x - VelariGap.regular
            text: "Richtige Reihenfolge"
            color: VelariTheme.action
            font: VelariQuestionType.heading
            elide: Text.ElideRight
        }
        VelariActionStyle {
            id: add

            objectName: "addPlace"
            anchors.right: parent.right
            text: "Bildplatz"
            symbol: "plus"
            enabled: root.visual.places < 30
            onClicked: root.visual.addPlace()
        }
    }
    Grid {
        width: parent.width
        columns: root.columns
        columnSpacing: 8
        rowSpacing: 10

        Repeater {
            model: root.visual.assets

            DropArea {
                id: cell

                required property QuizAssetController row
                required property int index

                width: (root.width - 8 * (root.columns - 1)) / root.columns
                height: content.height
                keys: ["application/x-tavvel-picture"]
                onDropped: drop => {
                    const from = root.visual.placeOf(drop.source.key)
                    if (from >= 0 && from !== index)
                        root.visual.movePlace(from, index)
                }

                Column {
                    id: content

                    width: parent.width
                    spacing: 6

                    QuizImageTile {
                        width: parent.width
                        question: root.question
                        visual: root.visual
                        slot: cell.index
                        filter: root.visual.filter
                        showsTitle: false
                    }
                    QuizField {
                        width: parent.width
                        title: "Bildname " + (cell.index + 1)
                        text: cell.row.name
                        onEdited: text => cell.row.name = text
                    }
                    Item {
                        width: parent.width
                        height: earlier.height

                        Item {
                            id: handle

                            readonly property string key: cell.row.key

                            width: number.width
                            height: parent.height
                            Drag.active: grip.drag.active
                            Drag.keys: ["application/x-tavvel-picture"]
                            Drag.hotSpot: Qt.point(width / 2, height / 2)

                            VelariLabel {
                                id: number

                                anchors.verticalCenter: parent.verticalCenter
                                text: cell.index + 1
                                symbol: "line.3.horizontal"
                                color: VelariTheme.action
                                font: VelariQuestionType.headingMetric
                            }
                            MouseArea {
                                id: grip

                                anchors.fill: parent
                                hoverEnabled: true
                                preventStealing: true
                                cursorShape: drag.active ? Qt.ClosedHandCursor : Qt.OpenHandCursor
                                drag.target: handle
                                onReleased: {
                                    handle.Drag.drop()
                                    handle.x = 0
                                    handle.y = 0
                                }

                                VelariToolTip {
                                    text: "Bild an die gewünschte Stelle ziehen"
                                    visible: grip.containsMouse && !grip.pressed
                                }
                            }
                        }
                        Row {
                            anchors.right: parent.right
                            spacing: 4

                            VelariActionStyle {
                                id: earlier

                                objectName: "earlier" + cell.index
                                text: "Früher"
                                symbol: "arrow.left"
                                iconOnly: true
                                enabled: cell.index > 0
                                onClicked: root.visual.movePlace(cell.index, cell.index - 1)
                            }
                            VelariActionStyle {
                                objectName: "later" + cell.index
                                text: "Später"
                                symbol: "arrow.right"
                                iconOnly: true
                                enabled: cell.index < root.visual.places - 1
                                onClicked: root.visual.movePlace(cell.index, cell.index + 1)
                            }
                            VelariActionStyle {
                                objectName: "removePlace" + cell.index
                                text: "Entfernen"
                                symbol: "minus.circle"
                                iconOnly: true
                                destructive: true
                                enabled: root.visual.places > 2
                                onClicked: root.visual.removePlace(cell.index)
                            }
                        }
                    }
                }
                Rectangle {
                    anchors.fill: parent
                    visible: cell.containsDrag
                    radius: VelariRadius.choice
                    color: Qt.alpha(VelariTheme.action, 0.1)
                    border.width: VelariStroke.dropTarget
                    border.color: VelariTheme.action
                }
            }
        }
    }
}
