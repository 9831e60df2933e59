import QtQuick
import Tavvel
import VelariUI

// Four pictures that have something in common, in the order in which players uncover them.
Column {
    id: root

    required property QuestionController question
    property bool compact: false

    readonly property int pictureCount: {
        let count = 0
        for (let i = 0; i < Math.min(pictures.places, 4); ++i)
            count += pictures.assets.at(i).hasPicture ? 1 : 0
        return count
    }

    spacing: compact ? VelariGap.compact : VelariGap.row

    QuizVisualController {
        id: pictures

        question: root.question
    }
    VelariActionStyle {
        objectName: "restorePlaces"
        visible: pictures.places < 4
        text: "Fehlende Bildplätze ergänzen"
        symbol: "plus"
        onClicked: pictures.completePlaces()
    }
    VelariActionRow {
        width: parent.width
        visible: pictures.places >= 4
        spacing: VelariGap.regular

        VelariActionStyle {
            objectName: "choosePictures"
            text: "Bilder wählen"
            symbol: "photo.on.rectangle"
            onClicked: root.question.imagesWanted(pictures.freeSlot)
        }
        VelariText {
            text: root.pictureCount + "/4"
            color: VelariTheme.inks[root.question.color]
            font: VelariQuestionType.captionMetric

            Accessible.name: root.pictureCount + " von vier Bildern"
        }
        QuizEffectMenu {
            visual: pictures
        }
    }
    VelariLabel {
        width: parent.width
        visible: pictures.places >= 4
        text: "Aufdeckreihenfolge durch Ziehen ändern"
        symbol: "arrow.left.arrow.right"
        color: VelariTheme.muted
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap

        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }
    QuizEffectStrength {
        width: parent.width
        visual: pictures
    }
    Grid {
        columns: 2
        spacing: 8

        Repeater {
            model: pictures.places >= 4 ? 4 : 0

            QuizPlaceTile {
                required property int index

                width: (root.width - 8) / 2
                height: ((root.compact ? 340 : VelariSize.pictureMosaic) - 8) / 2
                question: root.question
                visual: pictures
                slot: index
                title: "Bild"
                names: [1, 2, 3, 4].map(place => "Platz " + place)

                Accessible.role: Accessible.Grouping
                Accessible.name: `${names[slot]} der Aufdeckreihenfolge`

                VelariPlate {
                    anchors.fill: parent
                    radius: VelariTheme.radius
                    color: "transparent"
                    line: Qt.alpha(VelariTheme.muted, 0.26)
                }
            }
        }
    }
    Item {
        id: start

        property Item tile // one of three that are equally wide
        // Else the tiles lie below their name.
        readonly property bool roomy: play.x - caption.width - 2 * VelariGap.section >= 3 * (tile?.implicitWidth ?? 0) + 2 * VelariGap.compact

        width: parent.width
        height: visibleAtStart.y + Math.max(visibleAtStart.height, play.height)
        visible: pictures.places >= 4

        Text {
            id: caption

            y: start.roomy ? (start.height - height) / 2 : 0
            text: "Anfangs sichtbar"
            color: VelariTheme.text
            font: VelariQuestionType.detailLabel
        }
        QuizSelectionGroup {
            id: visibleAtStart

            x: start.roomy ? caption.width + VelariGap.section : 0
            y: start.roomy ? 0 : caption.height + VelariGap.compact
            width: play.x - VelariGap.section - x

            Repeater {
                model: [1, 2, 3]
                onItemAdded: (index, item) => start.tile = item

                QuizSelection {
                    required property int modelData

                    objectName: "visible" + modelData
                    group: visibleAtStart
                    text: modelData
                    selected: pictures.visibleAtStart === modelData
                    onClicked: pictures.initiallyVisible = modelData
                }
            }
        }
        VelariActionStyle {
            id: play

            objectName: "play"
            anchors.right: parent.right
            anchors.verticalCenter: visibleAtStart.verticalCenter
            text: "Spielprobe"
            symbol: "play"
            iconOnly: root.width < 420 * Surroundings.textScale
            enabled: root.pictureCount === 4
            onClicked: {
                trial.active = false // the one before may still be fading
                trial.active = true
            }

            Loader {
                id: trial

                active: false
                sourceComponent: AnimeTrialView {
                    source: root.question
                    Component.onCompleted: open()
                    onClosed: trial.active = false
                }
            }
        }
    }
}
