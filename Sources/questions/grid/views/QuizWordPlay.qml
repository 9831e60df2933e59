import QtQuick
import Tavvel
import VelariUI

// A word search: words are found by drawing over them, or by choosing their first and last letter.
TrialFrame {
    id: root

    idealWidth: 720
    idealHeight: 640
    title: "Wortsuche · Spielprobe"
    titleFont: VelariTypography.pageEmphasis
    prompt: play.prompt
    promptFont: VelariQuestionType.label
    followed: letters.itemAt(letters.current)

    WordSearchController {
        id: play

        trial: root.trial
    }
    VelariText {
        width: parent.width
        visible: !play.ready
        text: play.failed ? "Die Wörter passen nicht ins Raster." : "Raster erstellen"
        color: VelariTheme.text
        font: VelariQuestionType.body
        wrapMode: Text.Wrap
    }
    VelariText {
        width: parent.width
        visible: play.ready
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
            room: Math.min(390 * root.growth, root.column)
            focus: true
        }
        Column {
            visible: play.ready
            spacing: VelariGap.row

            VelariText {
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

                    Accessible.role: Accessible.StaticText
                    Accessible.name: text
                }
            }
        }
    }

    footer: Item {
        width: parent.width
        height: Math.max(status.height, clear.height)
        visible: play.ready

        VelariText {
            id: status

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
            wrapMode: Text.Wrap

            VelariNews.text: text
        }
        VelariActionStyle {
            id: clear

            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            text: "Auswahl aufheben"
            enabled: play.start >= 0
            onClicked: {
                letters.forceActiveFocus(Qt.OtherFocusReason)
                play.clear()
            }
        }
    }
}
