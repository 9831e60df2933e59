import QtQuick
import Tavvel
import VelariUI

// The quiz that newcomers play at once: a few questions, which several people answer in turn.
FocusScope {
    id: root

    property alias route: round.route // how they play

    signal closed

    function ask(): void {
        Surroundings.announce(round.turn + " " + round.trial.spoken)
        responses.itemAt(0).begin()
    }
    function goOn(): void { // a field that has been judged lets go of the keyboard
        next.forceActiveFocus(Qt.OtherFocusReason)
    }

    Velari.questionSurface: true
    Component.onCompleted: Qt.callLater(ask) // once it can take the keyboard

    FirstRoundController {
        id: round
    }

    Item {
        id: page

        anchors.fill: parent
        anchors.margins: VelariInset.dialog

        Item {
            id: header

            width: parent.width
            height: Math.max(turn.height, place.height)

            VelariLabel {
                id: turn

                objectName: "turn"
                width: parent.width - place.width - VelariGap.section
                text: round.turn
                symbol: round.symbol
                font: VelariTypography.pageTitle
                wrapMode: Text.Wrap
            }
            VelariText {
                id: place

                objectName: "place"
                anchors.right: parent.right
                text: `Frage ${round.number} von ${round.count}`
                color: VelariTheme.text
                font: VelariTypography.pageTitle
            }
        }
        VelariScrollView {
            id: scroll

            anchors.top: header.bottom
            anchors.bottom: footer.top
            anchors.topMargin: VelariGap.section
            anchors.bottomMargin: VelariGap.section
            width: parent.width

            Item {
                width: scroll.width
                height: Math.max(sheet.height + 2 * VelariInset.small, scroll.height)

                Column {
                    id: sheet

                    anchors.centerIn: parent
                    width: Math.min(VelariSize.activityWidth * Math.max(1, Surroundings.textScale), parent.width - 2 * VelariInset.panel)
                    spacing: VelariGap.block

                    Text {
                        objectName: "prompt"
                        width: parent.width
                        text: round.trial.prompt
                        textFormat: Text.PlainText
                        color: VelariTheme.text
                        font: VelariQuestionType.title
                        wrapMode: Text.Wrap

                        Accessible.role: Accessible.Heading
                        Accessible.name: round.turn + " " + text
                    }
                    Repeater { // each question is answered anew
                        id: responses

                        model: [round.number]

                        TrialResponse {
                            width: sheet.width
                            trial: round.trial
                            onJudged: verdict => {
                                scroll.reveal(verdict)
                                Qt.callLater(root.goOn)
                            }
                        }
                    }
                }
            }
        }
        Item {
            id: footer

            anchors.bottom: parent.bottom
            width: parent.width
            height: close.height

            VelariActionStyle {
                id: close

                objectName: "close"
                text: "Schließen"
                shortcut: "Esc"
                onClicked: root.closed()
            }
            VelariActionStyle {
                id: next

                readonly property bool last: round.number === round.count

                objectName: "next"
                anchors.right: parent.right
                text: last ? "Runde beenden" : "Nächste Frage"
                symbol: last ? "" : "arrow.right"
                onClicked: {
                    if (last) {
                        root.closed()
                    } else {
                        round.advance()
                        Qt.callLater(root.ask)
                    }
                }
            }
        }
    }
}
