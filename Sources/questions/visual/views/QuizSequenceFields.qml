import QtQuick
import Tavvel
import VelariUI

// The pictures that players put into order, in the right one.
Column {
    id: root

    required property QuestionController question
    required property QuizVisualController visual
    property bool showsEffect: true

    readonly property int columns: Math.max(1, Math.min(Math.floor((width + 8) / (187 * Surroundings.textScale)), visual.places))

    spacing: 8

    Item {
        id: header

        readonly property bool narrow: title.implicitWidth + VelariGap.regular + tools.width > width

        width: parent.width
        height: tools.y + tools.height

        VelariText {
            id: title

            y: header.narrow ? 0 : (tools.height - height) / 2
            width: Math.min(implicitWidth, parent.width)
            text: "Richtige Reihenfolge"
            color: VelariTheme.action
            font: VelariQuestionType.heading
            elide: Text.ElideRight
        }
        Row {
            id: tools

            anchors.right: parent.right
            y: header.narrow ? title.height + VelariGap.compact : 0
            spacing: VelariGap.regular

            QuizEffectMenu {
                anchors.verticalCenter: parent.verticalCenter
                visible: root.showsEffect
                visual: root.visual
            }
            VelariActionStyle {
                objectName: "addPlace"
                anchors.verticalCenter: parent.verticalCenter
                text: "Bildplatz"
                symbol: "plus"
                enabled: root.visual.places < 30
                onClicked: root.visual.addPlace()
            }
        }
    }
    Loader {
        width: parent.width
        visible: active
        active: root.showsEffect && root.visual.effect !== QuizImageEffect.none
        sourceComponent: QuizEffectStrength {
            visual: root.visual
        }
    }
    Grid {
        width: parent.width
        columns: root.columns
        columnSpacing: 8
        rowSpacing: 10

        Repeater {
            model: root.visual.assets

            Item {
                id: cell

                required property QuizAssetController row
                required property int index

                width: (root.width - 8 * (root.columns - 1)) / root.columns
                height: content.height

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
                        target: cell.row
                        property: "name"
                    }
                    Item {
                        width: parent.width
                        height: earlier.height

                        VelariLabel {
                            id: number

                            readonly property bool hovered: pointer.hovered

                            objectName: "number" + cell.index
                            anchors.verticalCenter: parent.verticalCenter
                            text: cell.index + 1
                            symbol: "line.3.horizontal"
                            color: VelariTheme.action
                            font: VelariQuestionType.headingMetric

                            QuizDragged {
                                key: cell.row.key
                            }
                            HoverHandler {
                                id: pointer

                                cursorShape: Qt.OpenHandCursor
                            }
                            VelariHelp {
                                control: number
                                text: "Bild an die gewünschte Stelle ziehen"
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
                QuizDropPlace {
                    radius: VelariRadius.choice
                    onTaken: key => {
                        const from = root.visual.placeOf(key)
                        if (from >= 0 && from !== cell.index)
                            root.visual.movePlace(from, cell.index)
                    }
                }
            }
        }
    }
}
