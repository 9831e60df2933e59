import QtQuick
import Tavvel
import VelariUI

// A question about an anime, a manga or a character: which one it is, and what is asked about it.
QuizEditor {
    id: root

    readonly property int kind: subject.kind

    QuizAnimeController {
        id: subject

        question: root.question
    }
    QuizAnimeLookup {
        width: parent.width
        question: root.question
    }
    Loader {
        width: parent.width
        visible: status === Loader.Ready
        sourceComponent: root.kind === QuizAnimeKind.pictures ? pictures : root.kind === QuizAnimeKind.theme ? song
                       : root.kind === QuizAnimeKind.attack ? attack : subject.estimated ? number : null
    }
    VelariText {
        width: parent.width
        visible: root.kind === QuizAnimeKind.group
        text: "Gesucht ist die Gruppe, das Team oder die Organisation."
        color: VelariTheme.muted
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap
    }
    Loader {
        width: parent.width
        visible: active
        active: !subject.estimated && root.kind !== QuizAnimeKind.theme
        sourceComponent: QuizAnswerFields {
            question: root.question
            compact: root.compact
            label: root.kind === QuizAnimeKind.pictures ? "Anime" : root.kind === QuizAnimeKind.attack ? "Charakter" : "Gruppe"
        }
    }

    Component {
        id: pictures

        QuizFourPictures {
            question: root.question
            compact: root.compact
        }
    }
    Component {
        id: song

        QuizAnimeMusic {
            question: root.question
            anime: subject
            compact: root.compact
        }
    }
    Component {
        id: attack

        Column {
            spacing: root.spacing

            VelariText {
                width: parent.width
                text: "Attackenname · mindestens eine Schreibweise"
                color: VelariTheme.text
                font: VelariQuestionType.detailLabel
                wrapMode: Text.Wrap
            }
            QuizField {
                width: parent.width
                title: "Japanisch"
                target: subject
                property: "japanese"
                required: subject.lacksNames
            }
            Row {
                width: parent.width
                spacing: VelariGap.regular

                QuizField {
                    width: (parent.width - parent.spacing) / 2
                    title: "Rōmaji"
                    target: subject
                    property: "romaji"
                    required: subject.lacksNames
                }
                QuizField {
                    width: (parent.width - parent.spacing) / 2
                    title: "Englisch"
                    target: subject
                    property: "english"
                    required: subject.lacksNames
                }
            }
        }
    }
    Component {
        id: number

        Column {
            spacing: root.spacing

            QuizAbsoluteEstimate {
                width: parent.width
                question: root.question
                unit: subject.unit
                value: subject.value
                tolerance: subject.tolerance
                onValueEdited: value => subject.value = value
                onToleranceMoved: tolerance => subject.tolerance = tolerance
            }
            VelariText {
                objectName: "animeSource"
                width: parent.width
                visible: text !== ""
                text: subject.source
                color: VelariTheme.muted
                font: VelariQuestionType.caption
                wrapMode: Text.Wrap
            }
        }
    }
}
