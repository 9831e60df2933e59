import QtQuick
import Tavvel
import VelariUI

// What can be done with the pictures of a question above them.
VelariActionRow {
    id: root

    required property QuestionController question
    required property QuizVisualController visual
    property bool wide: false
    property bool enlarged: false

    readonly property int kind: visual.kind
    readonly property bool pair: kind === QuizVisualKind.differences || kind === QuizVisualKind.overlay
    readonly property bool hasPicture: visual.pictures.length > 0
    readonly property QuizAssetController only: visual.places === 1 ? visual.assets.at(0) : null

    signal previewToggled

    spacing: VelariGap.regular

    component Slot: Row {
        id: place

        required property int slot

        readonly property string title: root.kind === QuizVisualKind.differences ? "Bild " + (slot + 1) : slot === 0 ? "Grundbild" : "Deckbild"
        readonly property QuizAssetController asset: root.visual.places > slot ? root.visual.assets.at(slot) : null
        readonly property bool filled: asset !== null && asset.hasPicture

        visible: root.pair
        spacing: 2

        VelariActionStyle {
            text: place.title
            help: place.title + (place.filled ? " ersetzen" : " wählen")
            symbol: place.filled ? "arrow.triangle.2.circlepath" : "photo.badge.plus"
            onClicked: root.question.imagesWanted(place.slot)
        }
        VelariActionStyle {
            visible: place.filled
            text: place.title + " entfernen"
            symbol: "trash"
            iconOnly: true
            destructive: true
            onClicked: root.visual.removePicture(place.slot)
        }
    }

    VelariActionStyle {
        id: flag

        objectName: "chooseFlag"
        visible: root.kind === QuizVisualKind.flag
        text: "Flagge wählen"
        symbol: "flag"
        enabled: !root.visual.tooManyAnswers
        onClicked: flags.open()

        VelariPopover {
            id: flags

            padding: 12

            Loader {
                active: flags.visible // each time with an empty search
                focus: true
                sourceComponent: QuizFlagPicker {
                    onChosen: code => {
                        root.visual.chooseFlag(code)
                        flags.close()
                    }
                }
            }
        }
    }
    Slot {
        slot: 0
    }
    Slot {
        slot: 1
    }
    VelariActionStyle {
        id: choose

        objectName: "choosePictures"
        visible: !root.pair
        text: root.visual.places > 1 ? "Bilder laden" : root.hasPicture ? "Ersetzen" : "Bild laden"
        symbol: "photo.badge.plus"
        onClicked: root.question.imagesWanted(root.visual.freeSlot)
    }
    VelariActionStyle {
        objectName: "removePicture"
        visible: root.only !== null && root.only.hasPicture
        text: "Bild entfernen"
        symbol: "trash"
        iconOnly: true
        destructive: true
        onClicked: {
            if (activeFocus) // which goes with the picture
                choose.forceActiveFocus(Qt.TabFocusReason)
            root.visual.removePicture()
        }
    }
    VelariActionStyle {
        objectName: "enlargePreview"
        text: root.enlarged ? "Vorschau verkleinern" : "Vorschau vergrößern"
        symbol: root.enlarged ? "arrow.down.right.and.arrow.up.left" : "arrow.up.left.and.arrow.down.right"
        iconOnly: true
        enabled: root.hasPicture || root.enlarged
        onClicked: root.previewToggled()
    }
    VelariActionStyle {
        visible: root.kind === QuizVisualKind.collage
        text: root.visual.fillCollage ? "Ganzes Bild zeigen" : "Kacheln füllen"
        symbol: root.visual.fillCollage ? "rectangle.inset.filled" : "rectangle"
        iconOnly: true
        onClicked: root.visual.fillCollage = !root.visual.fillCollage
    }
    QuizMenu {
        objectName: "collageGrid"
        visible: root.kind === QuizVisualKind.collage
        label: "Raster"
        values: [4, 6, 9]
        selected: root.visual.collageCount
        title: count => count === 4 ? "2 × 2" : count === 6 ? "2 × 3" : "3 × 3"
        onSelect: count => root.visual.resizeCollage(count)
    }
    Text {
        width: Math.min(implicitWidth, 160)
        visible: root.only !== null && text !== ""
        text: root.only ? root.only.name : ""
        textFormat: Text.PlainText
        color: VelariTheme.muted
        font: VelariQuestionType.caption
        elide: Text.ElideMiddle
    }
    QuizEffectMenu {
        visible: root.wide && !root.enlarged
        visual: root.visual
    }
}
