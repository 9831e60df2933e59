import QtQuick
import Tavvel
import VelariUI

// A question about a clip: the clip, and below it what is asked about it.
QuizEditor {
    id: root

    readonly property int kind: clipState.kind

    QuizClipController {
        id: clipState

        question: root.question
    }
    QuizMediaFields {
        width: parent.width
        question: root.question
        video: root.kind === QuizMediaKind.video
    }
    Loader {
        width: parent.width
        sourceComponent: root.kind === QuizMediaKind.lyrics ? lyrics : root.kind === QuizMediaKind.beats ? beats : answer
    }

    Component {
        id: answer

        QuizAnswerFields {
            question: root.question
            compact: root.compact
        }
    }
    Component {
        id: lyrics

        QuizLyricsFields {
            question: root.question
            compact: root.compact
        }
    }
    Component {
        id: beats

        QuizBeatFields {
            question: root.question
        }
    }
}
