import QtQuick
import Tavvel
import VelariUI

// Edits a question on its card. What is typed goes into the project at once.
VelariQuestionPanel {
    id: root

    required property ProjectSession session
    required property real question
    property string imageNotice // what became of the pictures that it was given
    property color imageNoticeInk: VelariTheme.muted

    signal imagesWanted(int slot) // the author wants to choose pictures for this place on

    bleed: 9

    Column {
        spacing: VelariGap.group

        QuestionController {
            id: edited

            session: root.session
            question: root.question
        }
        Item {
            width: parent.width
            height: Math.max(prompt.height, images.height)

            VelariTextArea {
                id: prompt

                objectName: "prompt"
                focus: true
                anchors.verticalCenter: parent.verticalCenter
                width: parent.width - (images.visible ? images.width + VelariGap.control : 0)
                font: VelariQuestionType.body
                text: edited.prompt
                placeholderText: edited.placeholder
                onTextChanged: {
                    if (text !== edited.prompt)
                        edited.prompt = text
                    else // it wasn't typed, and is written on from its end
                        cursorPosition = length
                }
            }
            Row {
                id: images

                readonly property bool replaces: pictures.count > 0 && !edited.several

                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                visible: edited.imageSlot >= 0
                spacing: VelariGap.control

                VelariActionStyle {
                    id: choose

                    objectName: "chooseImage"
                    text: edited.several ? "Bilder laden" : images.replaces ? "Bild ersetzen" : "Bild hinzufügen"
                    symbol: "photo"
                    iconOnly: true
                    ink: VelariTheme.orchid
                    onClicked: root.imagesWanted(edited.imageSlot)
                }
                VelariActionStyle {
                    objectName: "removeImage"
                    visible: images.replaces
                    text: "Bild entfernen"
                    symbol: "xmark"
                    iconOnly: true
                    destructive: true
                    onClicked: {
                        if (activeFocus) // which goes with the picture
                            choose.forceActiveFocus(Qt.TabFocusReason)
                        edited.removePicture()
                    }
                }
            }
        }
        Flow {
            width: parent.width
            visible: pictures.count > 0
            spacing: VelariGap.control

            Repeater {
                id: pictures

                model: edited.pictures

                VelariClip {
                    id: frame

                    required property var modelData
                    readonly property real room: edited.several ? 84 : 180
                    readonly property real fit: Math.min(1, parent.width / picture.implicitWidth, room / picture.implicitHeight)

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
        Text {
            objectName: "imageNotice"
            width: parent.width
            visible: text !== ""
            text: root.imageNotice
            textFormat: Text.PlainText
            color: root.imageNoticeInk
            font: VelariQuestionType.caption
            wrapMode: Text.Wrap
        }
    }
}
