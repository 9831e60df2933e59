import QtQuick
import Tavvel
import VelariUI

// The pictures of a question as its kind arranges them, with their effect. Empty places take pictures.
QuizCreatorComparison {
    id: root

    required property QuestionController question
    required property QuizVisualController visual
    required property QuizRevealController reveal
    property var order: []
    property string selected

    readonly property bool grid: visual.kind === QuizVisualKind.collage || visual.kind === QuizVisualKind.differences
    readonly property int columns: visual.kind === QuizVisualKind.collage && visual.collageCount === 9 ? 3 : 2
    readonly property int cells: visual.kind === QuizVisualKind.collage ? visual.collageCount : 2
    readonly property bool blended: visual.kind === QuizVisualKind.overlay && visual.pictures.length >= 2

    signal picked(string key)
    signal previewToggled

    offered: !visual.filter.isIdentity && visual.pictures.length > 0
    original: Arrangement {}

    component Place: Item {
        id: place

        property int slot: 0
        property quizFilter filter

        readonly property QuizAssetController asset: root.visual.places > slot ? root.visual.assets.at(slot) : null
        readonly property bool filled: asset !== null && asset.hasPicture
        readonly property size size: filled ? asset.size : Qt.size(1, 1)
        readonly property real fit: Math.min(width / Math.max(size.width, 1), height / Math.max(size.height, 1))

        VelariPlate {
            anchors.fill: parent
            radius: VelariTheme.radius
            color: Qt.alpha(VelariTheme.base, 0.62)
            line: Qt.alpha(VelariTheme.muted, 0.26)
        }
        VelariClip {
            anchors.centerIn: parent
            width: root.visual.fillsTiles ? parent.width : place.size.width * place.fit
            height: root.visual.fillsTiles ? parent.height : place.size.height * place.fit
            visible: place.filled

            Loader {
                anchors.fill: parent
                active: place.filled
                sourceComponent: root.visual.fillsTiles ? covering : interactive
            }
        }
        Component {
            id: covering

            QuizRenderedImage {
                image: place.asset.picture
                filter: place.filter
                covers: true
            }
        }
        Component {
            id: interactive

            QuizInteractiveImage {
                visual: root.visual
                reveal: root.reveal
                image: place.asset.picture
                filter: place.filter
                progress: root.visual.progress
                order: root.order
                selected: root.selected
                onPicked: key => root.picked(key)
                onPreviewToggled: root.previewToggled()
            }
        }
        TapHandler {
            enabled: place.filled && !root.visual.marks
            onDoubleTapped: root.previewToggled()
        }
        VelariActionStyle {
            objectName: "place" + place.slot
            anchors.fill: parent
            visible: place.asset !== null && !place.filled
            text: root.visual.places === 1 ? "Bild ablegen oder auswählen" : "Bild " + (place.slot + 1)
            symbol: "photo.badge.plus"
            radius: VelariTheme.radius
            onClicked: root.question.imagesWanted(place.slot)
        }
        VelariActionStyle {
            anchors.centerIn: parent
            visible: place.asset === null
            text: "Bildplätze ergänzen"
            onClicked: root.visual.restorePlaces()
        }
        QuizAssetMenu {
            anchors.right: parent.right
            anchors.top: parent.top
            anchors.margins: 6
            visible: place.filled && root.visual.kind === QuizVisualKind.collage
            question: root.question
            visual: root.visual
            slot: place.slot
        }
        QuizImageDrop {
            question: root.question
            slot: place.slot
        }
    }

    component Arrangement: Item {
        id: arrangement

        property quizFilter filter

        Grid {
            anchors.fill: parent
            columns: root.columns
            spacing: 8

            Repeater {
                model: root.grid || root.visual.kind === QuizVisualKind.overlay && !root.blended ? root.cells : 0

                Place {
                    required property int index

                    width: (arrangement.width - 8 * (root.columns - 1)) / root.columns
                    height: (arrangement.height - 8 * (root.cells / root.columns - 1)) / (root.cells / root.columns)
                    slot: index
                    filter: arrangement.filter
                }
            }
        }
        Loader {
            anchors.fill: parent
            active: !root.grid && root.visual.kind !== QuizVisualKind.overlay
            sourceComponent: Place {
                filter: arrangement.filter
            }
        }
        Loader {
            anchors.fill: parent
            active: root.blended
            sourceComponent: QuizLayeredImage {
                visual: root.visual
                filter: arrangement.filter

                VelariPlate {
                    anchors.fill: parent
                    radius: VelariTheme.radius
                    color: "transparent"
                    line: Qt.alpha(VelariTheme.muted, 0.3)
                }
                TapHandler {
                    onDoubleTapped: root.previewToggled()
                }
                QuizImageDrop {
                    question: root.question
                    slot: 1
                }
            }
        }
    }

    Arrangement {
        anchors.fill: parent
        filter: root.visual.filter
    }
}
