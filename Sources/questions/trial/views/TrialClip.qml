import QtQuick
import Tavvel
import VelariUI

// The clip of a question that is tried. It waits for the player to start it.
Column {
    id: root

    required property QuestionTrialController trial
    property real tallest: VelariSize.pictureStage // that the video may be

    readonly property QuizMediaPlayer player: preview.player

    spacing: VelariGap.regular
    Component.onDestruction: player.stop()

    QuizClipPreview {
        id: preview

        surroundings: Surroundings
        question: root.trial.question
    }
    QuizMusicBreak {
        player: root.player
    }
    VelariClip {
        readonly property real aspect: root.player.videoAspect > 0 ? root.player.videoAspect : 16 / 9

        anchors.horizontalCenter: parent.horizontalCenter
        width: Math.min(parent.width, root.tallest * aspect)
        height: width / aspect
        visible: root.trial.hasVideo

        QuizVideoSurface {
            anchors.fill: parent
            player: root.player
        }
    }
    VelariText {
        width: parent.width
        visible: text !== ""
        text: root.player.error
        color: VelariTheme.warning
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap

        VelariNews.text: text
    }
    VelariActionStyle {
        objectName: "playClip"
        anchors.horizontalCenter: parent.horizontalCenter
        text: root.player.playing ? "Stopp" : "Abspielen"
        symbol: root.player.playing ? "stop.fill" : "play.fill"
        enabled: preview.ready
        onClicked: root.player.playing ? root.player.stop() : root.player.play()
    }
}
