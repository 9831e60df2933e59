import QtQuick
import Tavvel
import VelariUI

// The pictures that a question is about, as players meet them: uncovered bit by bit, to be searched or put into order.
TrialGame {
    id: root

    readonly property QuizRevealPlayback playback: player
    readonly property int kind: pictures.kind
    readonly property bool four: pictures.belongTogether
    readonly property bool searched: pictures.marks
    property int uncovered: pictures.visibleAtStart

    objectName: "pictures"
    beside: kind === QuizVisualKind.overlay
    implicitHeight: content.height

    QuizVisualController {
        id: pictures

        question: root.trial.question
        progress: shown.progress
    }
    QuizRevealController {
        id: uncovering

        question: root.trial.question
    }
    QuizRevealPlayback {
        id: player

        surroundings: Surroundings
        reveal: uncovering.reveal
        puzzle: uncovering.puzzle
        picture: pictures.reveals ? uncovering.picture : ""
        Component.onCompleted: shown.follow()
    }
    QtObject {
        id: shown

        property real progress: player.progress // what a press uncovers comes gradually

        function follow(): void {
            if (Surroundings.windowActive)
                player.play()
        }

        Behavior on progress {
            enabled: uncovering.manual

            VelariAnimation {
                motion: VelariMotion.detail
            }
        }
    }
    Connections {
        target: Surroundings

        function onWindowActiveChanged(): void {
            shown.follow()
        }
    }
    QuizSpotTrial {
        id: finder

        question: root.trial.question
        onJudged: {
            root.judged(spotStatus)
            missed.VelariNews.tellAgain()
        }
    }

    Column {
        id: content

        width: parent.width
        spacing: VelariGap.control

        Loader {
            width: parent.width
            focus: true
            sourceComponent: root.four || root.kind === QuizVisualKind.collage || root.kind === QuizVisualKind.differences ? several
                           : root.kind === QuizVisualKind.overlay ? layered
                           : root.kind === QuizVisualKind.sequence ? sequence : single
        }
        VelariActionStyle {
            objectName: "uncoverPicture"
            anchors.horizontalCenter: parent.horizontalCenter
            visible: root.four && root.uncovered < 4
            text: "Bild aufdecken"
            symbol: "eye"
            onClicked: ++root.uncovered
        }
        VelariActionStyle {
            objectName: "uncover"
            anchors.horizontalCenter: parent.horizontalCenter
            visible: pictures.reveals && uncovering.manual && player.progress < 1
            text: "Weiter aufdecken"
            symbol: "eye"
            onClicked: player.press()
        }
        VelariText {
            id: spotStatus

            objectName: "spotStatus"
            width: parent.width
            visible: root.searched
            text: finder.status
            color: VelariTheme.text
            font: VelariQuestionType.body
            wrapMode: Text.Wrap

            VelariNews.text: text
            Accessible.role: Accessible.Paragraph // no label, which screen readers say with a panel that opens
        }
        Item { // has its room from the start, or the picture would move away from the next aim
            width: parent.width
            height: missed.implicitHeight
            visible: root.searched

            VelariText {
                id: missed

                objectName: "spotMissed"
                width: parent.width
                visible: finder.missed
                text: "Versuche eine andere Stelle."
                color: VelariTheme.warning
                font: VelariQuestionType.body
                wrapMode: Text.Wrap

                VelariNews.text: text
            }
        }
    }

    Component {
        id: several

        TrialPictureGrid {
            visual: pictures
            count: root.four ? 4 : root.kind === QuizVisualKind.differences ? 2 : pictures.collageCount
            uncovered: root.four ? root.uncovered : count
            search: root.searched ? finder : null
        }
    }
    Component {
        id: layered

        QuizLayeredImage {
            implicitHeight: root.compact ? VelariSize.pictureTile : VelariSize.picturePairHeight
            visual: pictures
            filter: pictures.filter
        }
    }
    Component {
        id: sequence

        TrialPictureSequence {
            question: root.trial.question
            visual: pictures
            onJudged: verdict => root.judged(verdict)
        }
    }
    Component {
        id: single

        Item {
            readonly property QuizAssetController asset: pictures.assets.at(0)
            readonly property real fit: Math.min(width / asset.size.width, root.tallest / asset.size.height)

            implicitHeight: asset.size.height * fit

            VelariClip {
                anchors.horizontalCenter: parent.horizontalCenter
                width: asset.size.width * parent.fit
                height: parent.height

                QuizInteractiveImage {
                    anchors.fill: parent
                    visual: pictures
                    reveal: uncovering
                    editing: false
                    image: asset.picture
                    filter: pictures.filter
                    progress: shown.progress
                    order: player.order
                }
                Loader {
                    anchors.fill: parent
                    active: root.searched
                    focus: true
                    sourceComponent: TrialSpots {
                        search: finder
                    }
                }
            }
        }
    }
}
