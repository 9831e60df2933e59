import QtQuick
import Tavvel
import VelariUI

// The periodic table with gaps, and the symbols that belong there.
TrialFrame {
    id: root

    idealWidth: play.large ? 800 : 560
    idealHeight: play.large ? 690 : 460
    title: trial.question.title
    prompt: ""
    attempt: play.attempt

    ElementTrialController {
        id: play

        trial: root.trial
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

    footer: [
        Column {
            width: parent.width
            spacing: VelariGap.compact

            VelariText {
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
        },
        Item {
            width: parent.width
            height: shuffle.height

            VelariActionStyle {
                id: shuffle

                objectName: "again"
                text: "Neu mischen"
                symbol: "shuffle"
                onClicked: play.shuffle()
            }
            VelariText {
                objectName: "verdict"
                anchors.right: check.left
                anchors.rightMargin: VelariGap.group
                anchors.verticalCenter: parent.verticalCenter
                visible: play.evaluated
                text: play.correct ? "Alles richtig" : "Noch nicht richtig"
                color: play.correct ? VelariTheme.success : VelariTheme.danger
                font: VelariQuestionType.detailLabel

                VelariNews.text: text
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
    ]
}
