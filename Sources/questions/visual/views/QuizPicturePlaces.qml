import QtQuick
import Tavvel
import VelariUI

// The pictures that a question asks about, and a way to fill its places.
QuizEditor {
    id: root

    QuizVisualController {
        id: visual

        question: root.question
    }
    Row {
        spacing: VelariGap.control

        VelariActionStyle {
            id: choose

            objectName: "choosePictures"
            text: visual.places > 1 ? "Bilder laden" : visual.pictures.length > 0 ? "Bild ersetzen" : "Bild hinzufügen"
            symbol: "photo"
            ink: VelariTheme.orchid
            onClicked: root.question.imagesWanted(visual.freeSlot)
        }
        VelariActionStyle {
            objectName: "removePicture"
            visible: visual.places === 1 && visual.pictures.length > 0
            text: "Bild entfernen"
            symbol: "xmark"
            iconOnly: true
            destructive: true
            onClicked: {
                if (activeFocus) // which goes with the picture
                    choose.forceActiveFocus(Qt.TabFocusReason)
                visual.removePicture()
            }
        }
    }
    Item {
        width: parent.width
        height: Math.max(pictures.height, 60)

        Flow {
            id: pictures

            width: parent.width
            spacing: VelariGap.control

            Repeater {
                model: visual.pictures

                VelariClip {
                    id: frame

                    required property var modelData
                    readonly property real room: visual.places > 1 ? 84 : 180
                    readonly property real fit: Math.min(1, pictures.width / picture.implicitWidth, room / picture.implicitHeight)

                    width: picture.implicitWidth * fit
                    height: picture.implicitHeight * fit

                    QuestionPicture {
                        id: picture

                        anchors.fill: parent
                        picture: frame.modelData
                        Accessible.role: Accessible.Graphic
                        Accessible.name: "Bildvorschau"
                    }
                }
            }
        }
        QuizImageDrop {
            question: root.question
            slot: visual.freeSlot
        }
    }
}
