import QtQuick
import Samples
import Tavvel
import VelariUI

// A clip on its waveform and, with a `film`, the video above it:
//     tools/render questions/Clip out.png --set film=/home/me/film.mp4 --do "wait 900; press 60,380; release; wait 700"
Rectangle {
    id: root

    property string film

    color: VelariTheme.base

    SamplePictures {
        id: pictures
    }
    SampleClip {
        id: sample

        video: root.film !== ""
    }
    QuizMediaPlayer {
        id: preview
    }
    Component.onCompleted: {
        if (film === "")
            return
        sample.file = film
        sample.prepare(preview, 1, 3, pictures.filter({ effect: "Sepia", intensity: 100 }))
    }
    Column {
        anchors.fill: parent
        anchors.margins: 24
        spacing: 16

        QuizCreatorComparison {
            width: parent.width
            height: 320
            visible: sample.video
            video: true
            onVideoChange: split => preview.compareVideo(split)

            QuizVideoSurface {
                anchors.fill: parent
                player: preview
            }
        }
        VelariActionStyle {
            text: preview.playing ? "Stopp" : "Abspielen"
            symbol: preview.playing ? "stop.fill" : "play.fill"
            enabled: preview.isPrepared
            onClicked: preview.playing ? preview.stop() : preview.play()
        }
        Text {
            text: preview.error
            color: VelariTheme.danger
            font: VelariTypography.body
        }
        Repeater {
            model: [[3, 5], [0, 12], [8, 0.3]]

            QuizTimeline {
                required property var modelData

                width: parent.width
                source: sample.source
                start: modelData[0]
                length: modelData[1]
                player: preview
                onMoved: (newStart, newLength) => {
                    start = newStart
                    length = newLength
                }
            }
        }
        QuizBeatSuggestion {
            source: sample.source
            start: 2
            length: 6
        }
    }
}
