import QtQuick
import Tavvel
import VelariUI

// Stakes coins on the answer to a question.
TrialView {
    id: root

    readonly property QuestionController question: trial.question
    readonly property real wanted: content.height + 2 * VelariInset.content
    property real tallest: 0 // it never shrinks under the pointer, whose next click would lie outside and close it

    function goOn(step: var): void {
        step()
        content.forceLayout()
        const next = coins.settled ? again : coins.committed ? answers.itemAt(0) : set
        next.forceActiveFocus(Qt.TabFocusReason)
    }

    idealWidth: VelariSize.riskWidth + 2 * VelariInset.content
    idealHeight: 0
    needed: tallest
    onWantedChanged: tallest = Math.max(tallest, wanted)

    QuizRiskRound {
        id: coins

        multiplier: stored.value
    }
    QuizRiskMultiplier {
        id: stored

        question: root.question
    }
    VelariScrollView {
        id: scroll

        anchors.fill: parent

        Item {
            width: scroll.width
            height: content.height + 2 * VelariInset.content

            Column {
                id: content

                x: VelariInset.content
                y: VelariInset.content
                width: parent.width - 2 * x
                spacing: VelariGap.group

                Item {
                    width: parent.width
                    height: Math.max(balance.height, close.height)

                    VelariLabel {
                        id: balance

                        objectName: "balance"
                        anchors.verticalCenter: parent.verticalCenter
                        width: close.x - VelariGap.regular
                        text: Numbers.count(coins.balance) + " Coins · Spielprobe"
                        symbol: "bitcoinsign.circle"
                        font: VelariTypography.digits(VelariQuestionType.detailLabel)
                        wrapMode: Text.Wrap

                        Accessible.role: Accessible.StaticText
                        Accessible.name: text
                    }
                    TrialCloseButton {
                        id: close

                        anchors.right: parent.right
                        anchors.verticalCenter: parent.verticalCenter
                        onClicked: root.closed()
                    }
                }
                VelariText {
                    width: parent.width
                    text: root.question.prompt
                    color: VelariTheme.text
                    font: VelariQuestionType.heading
                    wrapMode: Text.Wrap
                }
                TrialPromptImage {
                    width: parent.width
                    tallest: 210
                    image: root.question.image
                }
                TrialHint {
                    width: parent.width
                    hint: root.question.hint
                }

                QuizStepper {
                    objectName: "stake"
                    width: parent.width
                    visible: !coins.committed
                    title: "Auszahlung: " + Numbers.count(coins.prospect) + " · Einsatz"
                    text: "Einsatz: " + Numbers.count(coins.stake) + " · Auszahlung: " + Numbers.count(coins.prospect)
                    ink: VelariTheme.apricot
                    value: coins.stake
                    from: 1
                    to: coins.balance
                    onMoved: newValue => coins.stake = newValue
                }
                VelariActionRow {
                    width: parent.width
                    visible: !coins.committed

                    VelariActionStyle {
                        objectName: "stakeAll"
                        text: "Alle Coins"
                        onClicked: coins.stake = coins.balance
                    }
                    VelariActionStyle {
                        id: set

                        objectName: "commit"
                        focus: true
                        text: Numbers.count(coins.stake) + " Coins setzen"
                        onClicked: root.goOn(() => coins.commit())
                    }
                }

                Repeater {
                    id: answers

                    model: QuizAnswerRows {
                        question: root.question
                    }

                    VelariActionStyle {
                        id: answer

                        required property QuizAnswerController row

                        objectName: "choice"
                        width: parent.width
                        visible: coins.committed && !coins.settled
                        text: row.text
                        onClicked: root.goOn(() => coins.answer(row.correct))

                        contentItem: VelariLabel {
                            text: answer.text
                            color: answer.labelColor
                            font: answer.font
                            alignment: Qt.AlignHCenter
                            wrapMode: Text.Wrap
                        }
                    }
                }

                QuizVerdict {
                    width: parent.width
                    visible: coins.settled
                    correct: coins.correct
                    text: correct ? "Richtig · " + Numbers.count(coins.payout) + " Coins ausgezahlt"
                                  : "Falsch · " + Numbers.count(coins.stake) + " Coins verloren"
                }
                VelariActionStyle {
                    id: again

                    objectName: "nextTurn"
                    visible: coins.settled
                    text: "Neue Runde"
                    onClicked: root.goOn(() => coins.next())
                }
            }
        }
    }
}
