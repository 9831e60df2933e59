import QtQuick
import Tavvel
import VelariUI

// A word search: words are found by drawing over them, or by choosing their first and last letter.
TrialView {
    id: root

    idealWidth: 720
    idealHeight: 640

    WordSearchController {
        id: play

        trial: root.trial
    }
    Item {
        id: header

        x: VelariInset.content
        y: VelariInset.content
        width: parent.width - 2 * x
        height: close.height

        Text {
            anchors.verticalCenter: parent.verticalCenter
            width: close.x - VelariGap.regular
            text: "Wortsuche · Spielprobe"
            color: VelariTheme.text
            font: VelariTypography.pageEmphasis
            elide: Text.ElideRight
        }
        TrialCloseButton {
            id: close

            anchors.right: parent.right
            iconOnly: header.width < 420
            onClicked: root.closed()
        }
    }
    Text {
        anchors.centerIn: parent
        visible: !play.ready
        text: play.failed ? "Die Wörter passen nicht ins Raster." : "Raster erstellen"
        color: VelariTheme.text
        font: VelariQuestionType.body
    }
    VelariScrollView {
        id: scroll

        anchors.top: header.bottom
        anchors.bottom: footer.top
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.margins: VelariInset.content
        visible: play.ready

        Column {
            width: scroll.width
            spacing: VelariGap.row

            Text {
                width: parent.width
                visible: text !== ""
                text: play.prompt
                textFormat: Text.PlainText
                color: VelariTheme.text
                font: VelariQuestionType.label
                wrapMode: Text.Wrap
            }
            TrialPromptImage {
                width: parent.width
                image: root.trial.question.image
            }
            TrialHint {
                width: parent.width
                hint: root.trial.hint
            }
            Text {
                width: parent.width
                text: "Ziehe über ein Wort oder wähle Anfang und Ende.\nMit Pfeiltasten bewegen und mit der Leertaste auswählen."
                color: VelariTheme.muted
                font: VelariQuestionType.detail
                wrapMode: Text.Wrap
            }
            Flow {
                width: parent.width
                spacing: VelariGap.block

                WordSearchLetters {
                    id: letters

                    play: play
                    room: Math.min(390, scroll.width)
                    focus: true
                }
                Column {
                    spacing: VelariGap.row

                    Text {
                        objectName: "progress"
                        text: play.found.length + " von " + play.words.length + " gefunden"
                        color: VelariTheme.text
                        font: VelariQuestionType.detailLabel
                    }
                    Repeater {
                        model: play.words

                        VelariLabel {
                            required property string modelData
                            readonly property bool found: play.found.includes(modelData)

                            text: modelData
                            symbol: found ? "checkmark.circle.fill" : "circle"
                            color: found ? VelariTheme.success : VelariTheme.text
                            font.family: VelariQuestionType.detail.family
                            font.pixelSize: VelariQuestionType.detail.pixelSize
                            font.strikeout: found
                        }
                    }
                }
            }
        }
    }
    Item {
        id: footer

        x: VelariInset.content
        anchors.bottom: parent.bottom
        anchors.bottomMargin: VelariInset.content
        width: parent.width - 2 * x
        height: clear.height

        Text {
            objectName: "status"
            anchors.verticalCenter: parent.verticalCenter
            width: clear.x - VelariGap.regular
            text: play.status
            color: {
                if (play.complete)
                    return VelariTheme.success
                if (play.start >= 0)
                    return VelariTheme.action
                switch (play.feedback) {
                case WordSearchFeedback.crooked: return VelariTheme.warning
                case WordSearchFeedback.noWord: return VelariTheme.danger
                case WordSearchFeedback.found: return VelariTheme.success
                }
                return VelariTheme.muted
            }
            font: VelariQuestionType.detailLabel
            elide: Text.ElideRight
            onTextChanged: text => {
                if (text !== "")
                    Surroundings.announce(text)
            }
        }
        VelariActionStyle {
            id: clear

            anchors.right: parent.right
            text: "Auswahl aufheben"
            enabled: play.start >= 0
            onClicked: {
                letters.forceActiveFocus(Qt.OtherFocusReason)
                play.clear()
            }
        }
    }
}
