import QtQuick
import Tavvel
import VelariUI

// Writes pairs of pictures, of which players find the one that belongs to the other.
QuizEditor {
    id: root

    readonly property var names: Array.from({ length: pictures.places }, (_, slot) => (slot % 2 ? "Partner " : "Motiv ") + (Math.floor(slot / 2) + 1))

    // The rows stay, and each shows the next pair. Who has removed one by the keyboard comes to the pictures that are there
    // now: on the same button, a second Space would remove them too.
    function remove(pair: int, byKeys: bool): void {
        pictures.removePair(pair)
        if (byKeys)
            pairs.itemAt(Math.min(pair, pairs.count - 1)).first.nextItemInFocusChain().forceActiveFocus(Qt.TabFocusReason)
    }

    component Place: QuizPlaceTile {
        height: parent.height
        question: root.question
        visual: pictures
        title: names[slot] ?? ""
        names: root.names
    }

    QuizVisualController {
        id: pictures

        question: root.question
    }
    Flow { // the buttons stand below the title where both don't fit beside each other
        width: parent.width
        spacing: VelariGap.compact

        VelariText {
            width: Math.max(implicitWidth, Math.floor(parent.width - buttons.width - parent.spacing))
            height: buttons.height
            text: "Bildpaare"
            color: VelariTheme.action
            font: VelariQuestionType.heading
            verticalAlignment: Text.AlignVCenter
        }
        Row {
            id: buttons

            readonly property bool narrow: root.width < 470 * Surroundings.textScale

            spacing: VelariGap.compact

            QuizEffectMenu {
                visual: pictures
            }
            VelariActionStyle {
                objectName: "addPair"
                text: "Paar"
                symbol: "plus"
                iconOnly: buttons.narrow
                enabled: pictures.places < 20
                onClicked: pictures.addPair()
            }
            VelariActionStyle {
                objectName: "play"
                text: "Spielprobe"
                symbol: "play"
                iconOnly: buttons.narrow
                enabled: pictures.places > 0 && pictures.pictures.length === pictures.places
                onClicked: trial.open()

                TrialOpening {
                    id: trial

                    question: root.question
                }
            }
        }
    }
    QuizEffectStrength {
        width: parent.width
        visual: pictures
    }
    QuizInstruction {
        width: parent.width
        instruction: "Bilder hier ablegen oder auswählen."
        example: "Ziehen tauscht zwei Plätze."
    }
    Repeater {
        id: pairs

        model: Math.floor(pictures.places / 2)

        Item {
            id: pair

            required property int index
            readonly property alias first: motif
            readonly property real room: (width - number.width - link.width - remove.width - 4 * VelariGap.regular) / 2

            width: root.width
            height: VelariSize.picturePairHeight

            ActivityNumber {
                id: number

                anchors.verticalCenter: parent.verticalCenter
                index: pair.index
            }
            Place {
                id: motif

                x: number.width + VelariGap.regular
                width: pair.room
                slot: 2 * pair.index
            }
            VelariIcon {
                id: link

                x: motif.x + motif.width + VelariGap.regular
                anchors.verticalCenter: parent.verticalCenter
                symbol: "link"
                color: VelariTheme.muted
                font: VelariQuestionType.label
            }
            Place {
                x: link.x + link.width + VelariGap.regular
                width: pair.room
                slot: 2 * pair.index + 1
            }
            VelariActionStyle {
                id: remove

                objectName: "removePair" + pair.index
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                text: "Paar entfernen"
                symbol: "minus.circle"
                iconOnly: true
                destructive: true
                enabled: pictures.places > 4
                onClicked: root.remove(pair.index, activeFocus)

                Accessible.name: "Paar " + (pair.index + 1) + " entfernen"
            }
        }
    }
}
