import QtQuick
import Tavvel
import VelariUI

// Lets the author hear or see the clip of a question as players will, and choose its part and how it is played.
Column {
    id: root

    required property QuestionController question
    required property QuizClipController edited
    property bool video: false

    readonly property QuizMediaPlayer player: preview.player

    spacing: VelariGap.regular
    Component.onDestruction: player.stop()

    component Time: Row {
        id: time

        property string title
        property string value

        signal typed(string text)

        spacing: 5

        Text {
            anchors.verticalCenter: parent.verticalCenter
            text: time.title
            color: VelariTheme.text
            font: VelariQuestionType.detail
        }
        VelariTextField {
            objectName: time.title
            width: 84 * Math.max(1, Surroundings.textScale)
            font: VelariQuestionType.metric
            horizontalAlignment: TextInput.AlignRight // beside its unit
            text: time.value
            onEditingFinished: {
                if (text !== time.value) // who only passes by leaves it as exact as it was dragged
                    time.typed(text)
                text = Qt.binding(() => time.value)
            }

            Accessible.name: time.title
        }
        Text {
            anchors.verticalCenter: parent.verticalCenter
            text: "s"
            color: VelariTheme.text
            font: VelariQuestionType.detail
        }
    }

    QuizClipPreview {
        id: preview

        surroundings: Surroundings
        question: root.question
    }
    QuizMusicBreak {
        player: root.player
    }
    VelariClip {
        width: parent.width
        height: 420
        visible: root.video && (root.player.videoAspect > 0 || root.player.error === "")

        QuizCreatorComparison {
            anchors.centerIn: parent
            width: Math.min(parent.width, parent.height * root.player.videoAspect)
            height: root.player.videoAspect > 0 ? width / root.player.videoAspect : 0
            offered: root.player.videoAspect > 0 && root.player.hasEffect
            video: true
            onVideoChange: split => root.player.compareVideo(split)

            QuizVideoSurface {
                anchors.fill: parent
                player: root.player
            }
        }
    }
    Item {
        width: parent.width
        height: Math.max(play.height, end.height)

        VelariActionStyle {
            id: play

            objectName: "playClip"
            text: root.player.playing ? "Stopp" : "Abspielen"
            symbol: root.player.playing ? "stop.fill" : "play.fill"
            ink: VelariTheme.apricot
            enabled: preview.ready
            onClicked: root.player.playing ? root.player.stop() : root.player.play()
        }
        VelariText {
            id: end

            anchors.verticalCenter: parent.verticalCenter
            x: play.width + VelariGap.regular
            width: all.x - VelariGap.regular - x
            horizontalAlignment: Text.AlignRight
            wrapMode: Text.Wrap
            text: root.edited.end
            color: VelariTheme.muted
            font: VelariQuestionType.captionMetric
        }
        VelariActionStyle {
            id: all

            objectName: "playAll"
            anchors.right: parent.right
            text: "Alles"
            onClicked: root.edited.playAll()
        }
    }
    VelariText {
        objectName: "playerError"
        width: parent.width
        visible: text !== ""
        text: root.player.error
        color: VelariTheme.danger
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap

        VelariNews.text: text
    }
    QuizTimeline {
        width: parent.width
        source: root.edited.source
        start: root.edited.start
        length: root.edited.length
        player: root.player
        onMoved: (start, length) => root.edited.setRange(start, length)
    }
    Flow {
        width: parent.width
        spacing: VelariGap.group

        Time {
            title: "Startzeit"
            value: root.edited.startText
            onTyped: text => root.edited.typeStart(text)
        }
        Time {
            title: "Cliplänge"
            value: root.edited.lengthText
            onTyped: text => root.edited.typeLength(text)
        }
    }
    Loader {
        width: parent.width
        sourceComponent: root.video ? pictures : sound
    }

    Component {
        id: pictures

        Column {
            spacing: VelariGap.regular

            QuizVisualSlider {
                width: parent.width
                title: "Videotempo"
                unit: "%"
                value: root.edited.videoTempo
                from: 50
                to: 200
                step: 5
                onMoved: value => root.edited.videoTempo = value
            }
            QuizEffectFields {
                width: parent.width
                question: root.question
            }
        }
    }
    Component {
        id: sound

        QuizDisclosure {
            text: root.edited.effects

            Column {
                width: parent.width
                topPadding: VelariInset.compact
                spacing: VelariGap.regular

                QuizVisualSlider {
                    width: parent.width
                    title: "Tempo"
                    unit: "%"
                    value: root.edited.tempo
                    from: 50
                    to: 200
                    step: 5
                    onMoved: value => root.edited.tempo = value
                }
                QuizVisualSlider {
                    width: parent.width
                    title: "Tonhöhe"
                    unit: "HT"
                    value: root.edited.pitch
                    from: -12
                    to: 12
                    onMoved: value => root.edited.pitch = value
                }
                Item {
                    width: parent.width
                    height: Math.max(backwards.implicitHeight, original.height)

                    VelariSwitch {
                        id: backwards

                        anchors.verticalCenter: parent.verticalCenter
                        text: "Rückwärts"
                        font: VelariQuestionType.detail
                        checked: root.edited.reversed
                        onToggled: root.edited.reversed = checked
                    }
                    VelariActionStyle {
                        id: original

                        anchors.right: parent.right
                        text: "Original"
                        onClicked: root.edited.resetEffects()
                    }
                }
            }
        }
    }
}
