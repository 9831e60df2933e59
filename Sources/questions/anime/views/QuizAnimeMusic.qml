import QtQuick
import Tavvel
import VelariUI

// The song of a show that players hear: one from the catalogue, with its sound where there is any, or one that the author
// writes and brings.
Column {
    id: root

    required property QuestionController question
    required property QuizAnimeController anime
    property bool compact: false

    readonly property int count: picker.songs.length // an open menu stays while more becomes known of the songs

    spacing: VelariGap.regular

    QuizSongPicker {
        id: picker

        question: root.question
    }
    QuizModePicker {
        width: parent.width
        first: "Opening"
        second: "Ending"
        selection: picker.ending
        onPicked: second => picker.ending = second
    }
    VelariSpinner {
        visible: picker.searching
        text: "Suche Opening- und Ending-Titel …"
    }
    Item {
        width: parent.width
        height: again.height
        visible: picker.hasShow && !picker.searching && root.count === 0

        VelariText {
            objectName: "songMessage"
            anchors.verticalCenter: parent.verticalCenter
            width: again.x - VelariGap.regular
            text: picker.failed ? "Songliste nicht verfügbar. Du kannst den Song selbst eintragen."
                                : "Keine passenden Songs gefunden."
            color: picker.failed ? VelariTheme.danger : VelariTheme.muted
            font: VelariQuestionType.detail
            wrapMode: Text.Wrap

            VelariNews.text: text
        }
        VelariActionStyle {
            id: again

            objectName: "searchSongs"
            anchors.right: parent.right
            text: "Erneut suchen"
            onClicked: picker.searchAgain()
        }
    }
    QuizMenu {
        objectName: "songs"
        width: Math.min(implicitWidth, parent.width)
        visible: root.count > 0
        label: "Song"
        values: Array.from({ length: root.count + 1 }, (_, i) => i < root.count ? i : -1)
        selected: picker.chosen >= 0 || picker.typed ? picker.chosen : undefined // a song that isn't listed
        title: i => i < 0 ? "Manuell eintragen" : picker.songs[i] ?? ""
        text: picker.chosen < 0 ? "Song auswählen" : picker.chosenTitle
        onSelect: i => picker.choose(i)
    }
    VelariText {
        width: parent.width
        visible: text !== ""
        text: picker.stored
        color: VelariTheme.text
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap
    }
    VelariActionStyle { // where no menu offers it
        objectName: "typeSong"
        visible: picker.stored !== "" && !picker.searching && root.count === 0
        text: "Manuell eintragen"
        onClicked: picker.choose(-1)
    }
    Column {
        width: parent.width
        visible: picker.typed
        spacing: root.spacing

        Row {
            width: parent.width
            spacing: VelariGap.regular

            QuizField {
                objectName: "songName"
                width: (parent.width - parent.spacing) / 2
                title: "Songtitel"
                target: root.anime
                property: "songName"
            }
            QuizField {
                width: (parent.width - parent.spacing) / 2
                title: "Interpret"
                target: root.anime
                property: "artist"
            }
        }
        QuizStepper {
            width: parent.width
            title: "Nummer"
            text: "Nummer " + root.anime.songNumber
            value: root.anime.songNumber
            from: 1
            to: 100
            onMoved: newValue => root.anime.songNumber = newValue
        }
    }
    Item {
        width: parent.width
        height: stop.height
        visible: picker.loading

        VelariSpinner {
            anchors.verticalCenter: parent.verticalCenter
            text: "Hörprobe wird geladen …"
        }
        VelariActionStyle {
            id: stop

            anchors.right: parent.right
            text: "Abbrechen"
            onClicked: picker.cancel()
        }
    }
    QuizWebLink {
        visible: !picker.loading && picker.source !== ""
        text: "Hörprobe · " + picker.sourceHost
        address: picker.source
    }
    Row {
        visible: !picker.loading && picker.source === "" && picker.chosen >= 0
        spacing: VelariGap.regular

        VelariActionStyle {
            objectName: "loadSong"
            visible: !picker.ownClip
            text: "Hörprobe laden"
            symbol: "waveform"
            enabled: picker.loadable
            onClicked: picker.choose(picker.chosen)
        }
        VelariText {
            objectName: "songStatus"
            anchors.verticalCenter: parent.verticalCenter
            visible: picker.ownClip || !picker.loadable
            text: picker.ownClip ? "Eigener Clip aktiv" : picker.status
            color: VelariTheme.muted
            font: VelariQuestionType.detail
        }
    }
    QuizMediaFields {
        width: parent.width
        enabled: !picker.loading
        question: root.question
    }
    QuizAnswerFields {
        width: parent.width
        question: root.question
        compact: root.compact
        label: "Gesuchter Anime"
    }
}
