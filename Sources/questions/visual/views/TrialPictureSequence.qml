import QtQuick
import Tavvel
import VelariUI

// Lets a player pick pictures in their right order.
Column {
    id: root

    required property QuestionController question
    required property QuizVisualController visual

    signal judged(Item verdict)

    // The keyboard goes on from a picture that was picked by it, and what it comes to is seen.
    function goOn(from: int): void {
        const open = play.pictures.map((picture, i) => i).filter(i => !play.picks.includes(play.pictures[i]))
        const next = open.length > 0 ? cells.itemAt(open.find(i => i > from) ?? open[0]) : check
        next.forceActiveFocus(Qt.TabFocusReason)
    }

    spacing: VelariGap.control

    QuizSequenceTrial {
        id: play

        surroundings: Surroundings
        question: root.question
    }
    VelariSpinner {
        visible: play.comparing
        text: "Bilder prüfen …"
    }
    VelariText {
        objectName: "sequenceProblem"
        width: parent.width
        visible: text !== ""
        text: play.problem
        color: VelariTheme.danger
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap
    }
    VelariText {
        width: parent.width
        visible: play.pictures.length > 0
        text: "Wähle die Bilder in der richtigen Reihenfolge."
        color: VelariTheme.text
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap
    }
    QuizAnswerGrid {
        width: parent.width
        columns: 2
        rowSpacing: 8

        Repeater {
            id: cells

            model: play.pictures

            VelariQuestionButtonStyle {
                id: button

                required property int modelData
                required property int index

                readonly property QuizAssetController asset: root.visual.assets.at(modelData)
                readonly property int pick: play.picks.indexOf(modelData)
                readonly property real margin: (width - height * asset.size.width / asset.size.height) / 2 // beside the picture

                objectName: "picture" + modelData
                focus: index === 0
                implicitHeight: Math.min(VelariSize.picturePairHeight, width * asset.size.height / asset.size.width)
                enabled: !play.checked && pick < 0
                horizontalPadding: 0
                verticalPadding: 0
                onClicked: {
                    const byKeys = activeFocus && LastInput.byKeys()
                    play.pick(modelData)
                    if (byKeys)
                        root.goOn(index)
                }

                Accessible.name: play.label(index, asset.name)
                Accessible.description: pick < 0 ? "" : "Auswahl " + (pick + 1)

                contentItem: QuizFramedImage {
                    image: button.asset.picture
                    filter: root.visual.filter

                    Accessible.ignored: true
                }
                background: null

                VelariPlate {
                    z: 1 // above the picture
                    x: button.margin + 8
                    y: 8
                    width: Math.max(number.implicitWidth + 12, height)
                    height: number.implicitHeight + 8
                    visible: button.pick >= 0
                    radius: height / 2
                    color: VelariTheme.base

                    Text {
                        id: number

                        objectName: "pickNumber"
                        anchors.centerIn: parent
                        text: button.pick + 1
                        color: VelariTheme.text
                        font: VelariQuestionType.action
                    }
                }
            }
        }
    }
    Row {
        visible: play.pictures.length > 0 && !play.checked
        spacing: VelariGap.control

        VelariActionStyle {
            objectName: "takeBack"
            text: "Zurück"
            symbol: "arrow.uturn.backward"
            enabled: play.picks.length > 0
            onClicked: play.takeBack()
        }
        VelariActionStyle {
            id: check

            objectName: "checkSequence"
            text: "Reihenfolge prüfen"
            enabled: play.complete
            onClicked: {
                play.check()
                root.forceLayout()
                root.judged(verdict)
            }
        }
    }
    VelariText {
        id: verdict

        objectName: "sequenceVerdict"
        visible: play.checked
        text: play.correct ? "Richtig" : "Noch nicht richtig"
        color: VelariTheme.text
        font: VelariQuestionType.heading

        VelariNews.text: text
    }
}
