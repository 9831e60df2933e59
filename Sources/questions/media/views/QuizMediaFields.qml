import QtQuick
import Tavvel
import VelariUI

// Brings a clip into a question, from a file or a link, and shows it.
VelariWell {
    id: root

    required property QuestionController question
    property bool video: false

    readonly property QuizClipController edited: clipState
    readonly property bool loading: arrival.loading
    property bool linking: false // a link is being typed

    // Nothing here has the keyboard while a clip comes in. Unless they write elsewhere, people go on at a link that led to
    // nothing, and who uses the keys else at the clip.
    function takeKeyboard(): void {
        const writing = Window.activeFocusItem?.cursorPosition !== undefined && Window.activeFocusItem.visible
        if (!writing && (linking || LastInput.byKeys()))
            (linking ? link : choose).forceActiveFocus(Qt.OtherFocusReason)
    }

    focused: drop.containsDrag
    padding: VelariInset.field
    onLoadingChanged: {
        if (!loading)
            Qt.callLater(takeKeyboard)
    }

    Column {
        spacing: 9

        QuizClipController {
            id: clipState

            question: root.question
        }
        QuizMediaImport {
            id: arrival

            question: root.question
            onLoaded: {
                root.linking = false
                link.text = ""
            }
        }
        VelariFileDrop {
            id: drop

            parent: root
            enabled: !arrival.loading
            take: files => arrival.open(files)
        }
        VelariActionRow {
            width: parent.width
            enabled: !arrival.loading

            VelariActionStyle {
                id: choose

                objectName: "chooseMedia"
                text: edited.hasSource ? "Ersetzen" : root.video ? "Video wählen" : "Audio wählen"
                symbol: root.video ? "film" : "waveform"
                ink: VelariTheme.apricot
                onClicked: files.show()
            }
            VelariActionStyle {
                objectName: "typeLink"
                visible: !root.video
                text: "Audio-Link"
                symbol: "link"
                ink: VelariTheme.sky
                onClicked: {
                    root.linking = !root.linking
                    if (root.linking)
                        link.forceActiveFocus(Qt.TabFocusReason)
                }
            }
            VelariActionStyle {
                objectName: "searchClips"
                visible: root.video
                text: "Freie Clips"
                help: "CC0 · Videos"
                symbol: "magnifyingglass"
                ink: VelariTheme.orchid
                onClicked: {
                    library.active = true
                    library.item.open()
                }
            }
            VelariActionStyle {
                objectName: "removeMedia"
                visible: edited.hasSource
                text: "Clip entfernen"
                symbol: "trash"
                iconOnly: true
                destructive: true
                onClicked: edited.remove()
            }
        }
        QuizWebLink {
            objectName: "libraryClip"
            width: Math.min(implicitWidth, parent.width)
            visible: edited.libraryTitle !== ""
            text: "CC0 · " + edited.libraryTitle
            help: edited.libraryCreator
            address: edited.libraryPage
        }
        VelariText {
            width: parent.width
            visible: edited.libraryTitle === ""
            text: edited.name || "Datei hier ablegen"
            color: VelariTheme.muted
            font: VelariQuestionType.caption
            elide: Text.ElideMiddle

            HoverHandler {
                id: pointer
            }
            VelariToolTip {
                text: parent.text
                visible: pointer.hovered
            }
        }
        Row {
            width: parent.width
            visible: root.linking
            enabled: !arrival.loading
            spacing: VelariGap.regular

            QuizField {
                id: link

                objectName: "link"
                width: parent.width - load.width - parent.spacing
                title: "Direkter HTTPS-Link zur Mediendatei"
                onEdited: text => link.text = text
                onSubmitted: arrival.openLink(text)
            }
            VelariActionStyle {
                id: load

                objectName: "loadLink"
                anchors.verticalCenter: parent.verticalCenter
                text: "Laden"
                onClicked: arrival.openLink(link.text)
            }
        }
        Row {
            visible: arrival.loading
            spacing: VelariGap.regular

            VelariSpinner {
                anchors.verticalCenter: parent.verticalCenter
                text: "Medium wird geladen …"
            }
            VelariActionStyle {
                objectName: "cancelLoading"
                text: "Abbrechen"
                onClicked: arrival.cancel()
            }
        }
        VelariText {
            objectName: "mediaFailure"
            width: parent.width
            visible: text !== ""
            text: arrival.failure
            color: VelariTheme.danger
            font: VelariQuestionType.detail
            wrapMode: Text.Wrap

            VelariNews.text: text
        }
        QuizAction {
            objectName: "repairMedia"
            visible: text !== ""
            text: edited.repairOffer
            onClicked: edited.repair()
        }
        Repeater { // other media gets other controls, so nothing of the old one comes along
            model: edited.hasSource && edited.repairOffer === "" ? [edited.source] : []

            QuizClipControls {
                width: parent.width
                question: root.question
                edited: root.edited
                video: root.video
            }
        }
        Loader {
            id: library

            active: false
            sourceComponent: QuizCatalogSearch {
                title: "Wikimedia Commons · Videos"
                placeholder: "Suchbegriff für Video"
                attribution: "Lizenz: CC0 1.0"
                license: "https://creativecommons.org/publicdomain/zero/1.0/"
                search: QuizVideoSearch {
                    question: root.question
                    onTaken: arrival.forget()
                }
                Component.onCompleted: search.query = edited.catalogTitle
                onClosed: library.active = false
            }
        }
        VelariFileChoice {
            id: files

            readonly property var videos: ["mp4", "m4v", "mov", "webm", "mkv", "avi"]
            readonly property var sounds: ["mp3", "m4a", "aac", "wav", "aif", "aiff", "flac", "caf", "ogg", "oga", "opus"]

            title: root.video ? "Video wählen" : "Audio wählen"
            folder: root.video ? UserFolders.videos : UserFolders.music
            types: root.video ? videos : sounds.concat(videos)
            typesName: root.video ? "Videos" : "Audio- und Videodateien"
            onChosen: files => arrival.open(files)
        }
    }
}
