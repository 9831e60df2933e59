import QtQuick
import Tavvel
import VelariUI

// A line of a song whose gap players fill in, after the clip has stopped before it.
Column {
    id: root

    required property QuestionController question
    property bool compact: false

    property bool reveal: false // the solution stands in the gap

    readonly property int mode: question.answerMode
    readonly property bool typed: mode === QuizAnswerMode.text

    spacing: compact ? VelariGap.compact : VelariGap.row
    onModeChanged: reveal = false

    component Line: Item {
        id: line

        property string title
        property color ink: VelariTheme.text
        default property alias field: place.data

        width: parent.width
        height: place.childrenRect.height

        Text {
            id: label

            anchors.verticalCenter: parent.verticalCenter
            text: line.title
            color: line.ink
            font: VelariQuestionType.detailLabel
        }
        Item {
            id: place

            x: labels.advanceWidth + VelariGap.regular
            width: parent.width - x
        }
    }

    component Part: Text {
        width: Math.min(VelariTextWidth.of(text, font), parent?.width ?? 0)
        textFormat: Text.PlainText
        color: VelariTheme.text
        font: VelariQuestionType.label
        wrapMode: Text.Wrap
    }

    TextMetrics {
        id: labels

        font: VelariQuestionType.detailLabel
        text: "Danach" // the longest
    }
    QuizLyricsController {
        id: lyrics

        question: root.question
        onChanged: {
            if (!solved)
                root.reveal = false
        }
    }
    QuizTextSolutionController {
        id: typedSolution

        question: root.question
    }

    VelariText {
        width: parent.width
        visible: root.mode === QuizAnswerMode.multiple
        text: "Mehrfachauswahl ist bei Liedtexten nicht möglich. Wähle eine Antwortart."
        color: VelariTheme.warning
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap
    }
    VelariActionRow {
        width: parent.width
        visible: root.mode === QuizAnswerMode.multiple

        VelariActionStyle {
            objectName: "keepFirst"
            text: "Erste richtige Antwort übernehmen"
            onClicked: root.question.selectAnswerMode(QuizAnswerMode.single)
        }
        VelariActionStyle {
            text: "Freitext"
            onClicked: root.question.selectAnswerMode(QuizAnswerMode.text)
        }
    }

    Column {
        width: parent.width
        visible: root.mode !== QuizAnswerMode.multiple
        spacing: root.spacing

        QuizModePicker {
            width: parent.width
            first: "Single Choice"
            second: "Freitext"
            selection: root.typed
            firstColor: VelariTheme.inks[QuizAnswerMode.color(QuizAnswerMode.single)]
            secondColor: VelariTheme.inks[QuizAnswerMode.color(QuizAnswerMode.text)]
            onPicked: second => root.question.selectAnswerMode(second ? QuizAnswerMode.text : QuizAnswerMode.single)
        }
        VelariLabel {
            width: parent.width
            text: "Clip kurz vor der Lücke enden lassen."
            symbol: "scissors"
            color: VelariTheme.muted
            font: VelariQuestionType.detail
            wrapMode: Text.Wrap

            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
        Line {
            title: "Davor"

            QuizField {
                objectName: "before"
                width: parent.width
                title: "Beginn der Liedzeile"
                target: root.question
                property: "source"
            }
        }
        Line {
            title: "Lücke"
            ink: VelariTheme.apricot

            Item {
                width: parent.width
                height: root.typed ? gap.implicitHeight : Math.max(39, marked.implicitHeight)

                QuizField {
                    id: gap

                    objectName: "gap"
                    width: parent.width
                    visible: root.typed
                    title: "Fehlender Liedtext"
                    target: typedSolution
                    property: "primary"
                }
                VelariText {
                    id: marked

                    anchors.verticalCenter: parent.verticalCenter
                    x: 10
                    width: parent.width - 20
                    visible: !root.typed
                    color: lyrics.solved ? VelariTheme.apricot : VelariTheme.warning
                    font: VelariQuestionType.label
                    wrapMode: Text.Wrap

                    VelariTextEcho on text {
                        source: lyrics
                        property: "solution"
                        otherwise: "Unten die richtige Antwort markieren"
                    }
                }
            }
        }
        Line {
            title: "Danach"

            QuizField {
                objectName: "after"
                width: parent.width
                title: "Rest der Zeile (optional)"
                target: root.question
                property: "suffix"
                required: false
            }
        }
        VelariPlate {
            width: parent.width
            height: Math.max(line.height, show.height) + 20
            radius: 9
            color: Qt.alpha(VelariTheme.apricot, 0.085)

            Text {
                id: caption

                anchors.verticalCenter: parent.verticalCenter
                x: 10
                text: "Spielansicht"
                color: VelariTheme.muted
                font: VelariQuestionType.detailLabel
            }
            Flow { // a text of two colours, in which no text of the author is taken for markup
                id: line

                anchors.verticalCenter: parent.verticalCenter
                x: caption.x + caption.width + 10
                width: show.x - 5 - x

                Part {
                    objectName: "part0"

                    VelariTextEcho on text {
                        source: lyrics
                        property: "before"
                    }
                }
                Part {
                    objectName: "part1"
                    color: VelariTheme.apricot

                    VelariTextEcho on text {
                        source: root.reveal ? lyrics : null
                        property: "solution"
                        otherwise: "[ … ]"
                    }
                }
                Part {
                    objectName: "part2"

                    VelariTextEcho on text {
                        source: lyrics
                        property: "after"
                    }
                }
            }
            VelariActionStyle {
                id: show

                objectName: "reveal"
                anchors.right: parent.right
                anchors.rightMargin: 10
                anchors.verticalCenter: parent.verticalCenter
                text: root.reveal ? "Lösung verbergen" : "Lösung zeigen"
                symbol: root.reveal ? "eye.slash" : "eye"
                iconOnly: true
                enabled: lyrics.solved
                onClicked: root.reveal = !root.reveal
            }
        }
        Loader {
            width: parent.width
            sourceComponent: root.typed ? response : choices
        }
    }

    Component {
        id: response

        QuizResponseOptions {
            question: root.question
        }
    }
    Component {
        id: choices

        QuizChoiceFields {
            question: root.question
            compact: root.compact
        }
    }
}
