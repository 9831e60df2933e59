import QtQuick
import Tavvel
import VelariUI

// Asks for the partner of one picture after another, and tells at the end how many are right.
TrialView {
    id: root

    property int enlarged: -1 // place of the picture that is seen large

    readonly property real wanted: scroll.y + content.height + VelariGap.section + back.height + VelariInset.content

    idealWidth: VelariSize.pictureWidth
    idealHeight: 620
    onWantedChanged: needed = Math.max(needed, wanted) // it never shrinks under the pointer
    Keys.onEscapePressed: event => {
        event.accepted = enlarged >= 0
        enlarged = -1
    }

    PicturePairsGame {
        id: play

        surroundings: Surroundings
        trial: root.trial
    }
    QuizVisualController {
        id: pictures

        question: root.trial.question
    }

    component Picture: Item {
        id: picture

        default property alias content: framed.content
        property int place
        property alias name: framed.name
        property alias covers: framed.covers

        QuizFramedImage {
            id: framed

            anchors.fill: parent
            image: pictures.assets.at(picture.place).picture
            filter: pictures.filter
        }
    }
    component Enlarge: VelariPrimaryStyle {
        property int place

        objectName: "enlarge" + place
        anchors.right: parent.right
        anchors.top: parent.top
        anchors.margins: 5
        width: 32
        height: 32
        horizontalPadding: 0
        text: "Ganzes Bild"
        symbol: "plus.magnifyingglass"
        iconOnly: true
        onClicked: root.enlarged = place
    }

    Item {
        id: header

        x: VelariInset.content
        y: VelariInset.content
        width: parent.width - 2 * x
        height: Math.max(title.height, close.height)

        Text {
            id: title

            objectName: "pairsTitle"
            anchors.verticalCenter: parent.verticalCenter
            width: close.x - VelariGap.regular
            text: play.title
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: VelariQuestionType.heading
            wrapMode: Text.Wrap
            maximumLineCount: 3
            elide: Text.ElideRight
        }
        TrialCloseButton {
            id: close

            anchors.right: parent.right
            onClicked: root.closed()
        }
    }
    VelariProgressBar {
        id: progress

        x: VelariInset.content
        anchors.top: header.bottom
        anchors.topMargin: VelariGap.section
        width: parent.width - 2 * x
        from: 0
        to: Math.max(play.pairs, 1)
        value: play.picked
    }
    VelariScrollView {
        id: scroll

        x: VelariInset.content
        width: parent.width - 2 * x
        anchors.top: progress.bottom
        anchors.bottom: back.top
        anchors.topMargin: VelariGap.section
        anchors.bottomMargin: VelariGap.section

        Column {
            id: content

            width: scroll.width
            spacing: VelariGap.section

            Repeater { // another attempt has it closed again
                model: [play.attempt]

                TrialHint {
                    width: scroll.width
                    hint: play.hint
                }
            }
            VelariText {
                objectName: "pairsProblem"
                width: parent.width
                visible: text !== ""
                text: play.problem
                color: VelariTheme.text
                font: VelariQuestionType.body
                horizontalAlignment: Text.AlignHCenter
                wrapMode: Text.Wrap
            }
            VelariSpinner {
                anchors.horizontalCenter: parent.horizontalCenter
                visible: play.comparing
                text: "Bildpaare prüfen …"
            }
            Loader {
                objectName: "step"
                width: parent.width
                visible: active
                active: play.asked >= 0
                focus: active
                sourceComponent: step
            }
            VelariText {
                objectName: "pairsResult"
                width: parent.width
                visible: play.pairs > 0 && play.asked < 0
                text: play.submitted ? play.result : "Alle Paare zugeordnet."
                color: VelariTheme.text
                font: play.submitted ? VelariTypography.page : VelariQuestionType.heading
                horizontalAlignment: Text.AlignHCenter
                wrapMode: Text.Wrap

                VelariNews.text: text
            }
            VelariActionStyle {
                objectName: "submitPairs"
                anchors.horizontalCenter: parent.horizontalCenter
                visible: play.pairs > 0 && play.asked < 0
                focus: visible
                text: play.submitted ? "Erneut spielen" : "Antwort abgeben"
                onClicked: play.submitted ? play.begin() : play.submit()
            }
        }
    }
    VelariActionStyle {
        id: back

        objectName: "takeBackPair"
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.bottom: parent.bottom
        anchors.bottomMargin: VelariInset.content
        visible: play.pairs > 0 && !play.submitted
        text: "Letztes Paar zurücknehmen"
        symbol: "arrow.uturn.backward"
        enabled: play.picked > 0
        onClicked: play.takeBack()
    }

    Component {
        id: step

        Column {
            spacing: VelariGap.section

            VelariText {
                width: parent.width
                text: `Motiv ${play.picked + 1} von ${play.pairs} · Wähle das passende Bild.`
                color: VelariTheme.text
                font: VelariQuestionType.body
                horizontalAlignment: Text.AlignHCenter
                wrapMode: Text.Wrap
            }
            Picture {
                id: motif

                objectName: "motif"
                width: parent.width
                height: 166
                place: 2 * Math.max(play.asked, 0)
                name: "Motiv vergrößern"

                TapHandler {
                    onTapped: root.enlarged = motif.place
                }
                Enlarge {
                    place: motif.place
                }
            }
            QuizAnswerGrid {
                id: options

                readonly property int count: play.offered.length

                width: parent.width
                columns: count <= 2 ? 2 : Math.min(Math.floor((count + 1) / 2), 5)
                leastWidth: 90

                Repeater {
                    model: play.offered

                    Item {
                        id: option

                        required property int modelData
                        required property int index

                        implicitHeight: Math.max(100, Math.min(0.6 * width, 166))

                        VelariQuestionButtonStyle {
                            objectName: "option" + option.modelData
                            anchors.fill: parent
                            focus: option.index === 0
                            padding: 0
                            onClicked: play.pick(option.modelData)

                            Accessible.name: "Option " + (option.index + 1)

                            contentItem: Picture {
                                place: 2 * option.modelData + 1
                                covers: true

                                Accessible.ignored: true
                            }
                            background: null
                        }
                        Enlarge {
                            place: 2 * option.modelData + 1
                        }
                    }
                }
            }
        }
    }
    Loader {
        anchors.fill: parent
        active: root.enlarged >= 0
        sourceComponent: VelariPlate {
            objectName: "enlargedPicture"
            color: VelariTheme.base
            radius: VelariTheme.radius

            MouseArea {
                anchors.fill: parent
                onClicked: root.enlarged = -1
            }
            Picture {
                anchors.fill: parent
                anchors.margins: 12
                place: Math.max(root.enlarged, 0)
            }
            VelariActionStyle {
                objectName: "leaveEnlarged"
                anchors.right: parent.right
                anchors.top: parent.top
                anchors.margins: VelariInset.content
                text: "Zurück"
                focus: true
                onClicked: root.enlarged = -1
                Component.onCompleted: forceActiveFocus(Qt.TabFocusReason)

                VelariPlate {
                    z: -1
                    anchors.fill: parent
                    radius: VelariRadius.icon
                    color: VelariTheme.base
                }
            }
        }
    }
}
