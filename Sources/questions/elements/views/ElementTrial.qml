import QtQuick
import Tavvel
import VelariUI

// The periodic table with gaps, and the symbols that belong there.
TrialView {
    id: root

    idealWidth: play.large ? 800 : 560
    idealHeight: play.large ? 690 : 460

    ElementTrialController {
        id: play

        trial: root.trial
    }
    Item {
        id: header

        x: VelariInset.content
        y: VelariInset.content
        width: parent.width - 2 * x
        height: Math.max(title.height, close.height)

        Text {
            id: title

            anchors.verticalCenter: parent.verticalCenter
            width: close.x - VelariGap.regular
            text: root.trial.question.title
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: VelariQuestionType.heading
            maximumLineCount: 2
            elide: Text.ElideRight
            wrapMode: Text.Wrap
        }
        TrialCloseButton {
            id: close

            anchors.right: parent.right
            iconOnly: header.width < 420
            onClicked: root.closed()
        }
    }
    VelariScrollView {
        id: scroll

        anchors.top: header.bottom
        anchors.bottom: tray.top
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.margins: VelariInset.content

        Column {
            width: scroll.width
            spacing: VelariGap.row

            Repeater { // another attempt has nothing of the last one
                model: [play.attempt]

                TrialHint {
                    width: scroll.width
                    hint: root.trial.hint
                }
            }
            ElementTable {
                width: parent.width
                focus: true
                large: play.large
                round: play
                marked: play.gaps
                onChosen: element => play.activate(element)
                onDropped: (key, element) => play.drop(key, element)
            }
        }
    }
    Column {
        id: tray

        x: VelariInset.content
        width: parent.width - 2 * x
        anchors.bottom: footer.top
        anchors.bottomMargin: VelariGap.group
        spacing: VelariGap.compact

        Text {
            width: parent.width
            text: play.complete ? "Zum Zurücklegen das eingesetzte Symbol anklicken."
                                : "Ziehe ein Symbol in die Lücke oder klicke erst das Symbol und dann die Lücke an."
            color: VelariTheme.muted
            font: VelariQuestionType.detail
            wrapMode: Text.Wrap
        }
        QuizSelectionGroup {
            id: symbols

            width: parent.width

            Repeater {
                model: play.symbols

                QuizSelection { // a symbol that has been placed leaves its room empty
                    id: symbol

                    required property string modelData
                    readonly property bool there: play.available.includes(modelData)

                    objectName: "symbol"
                    group: symbols
                    text: modelData
                    selected: there && play.selected === modelData
                    opacity: there ? 1 : 0
                    enabled: there
                    onClicked: play.select(modelData)
                    data: QuizDragged {
                        enabled: symbol.there
                        key: play.attempt + " " + symbol.modelData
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
        height: shuffle.height

        VelariActionStyle {
            id: shuffle

            objectName: "again"
            text: "Neu mischen"
            symbol: "shuffle"
            onClicked: play.shuffle()
        }
        Text {
            objectName: "verdict"
            anchors.right: check.left
            anchors.rightMargin: VelariGap.group
            anchors.verticalCenter: parent.verticalCenter
            visible: play.evaluated
            text: play.correct ? "Alles richtig" : "Noch nicht richtig"
            color: play.correct ? VelariTheme.success : VelariTheme.danger
            font: VelariQuestionType.detailLabel

            Accessible.role: Accessible.AlertMessage
            Accessible.name: text
        }
        VelariActionStyle {
            id: check

            objectName: "check"
            anchors.right: parent.right
            text: "Auswerten"
            enabled: play.complete
            onClicked: play.evaluate()
        }
    }
}
