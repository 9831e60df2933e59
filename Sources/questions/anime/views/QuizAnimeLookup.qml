import QtQuick
import Tavvel
import VelariUI

// Finds the show or the character that a question is about, or takes what the author types.
Column {
    id: root

    required property QuestionController question

    property bool editing: false // another one is to be chosen
    property int page: 0

    readonly property color ink: VelariTheme.inks[question.color]
    readonly property int pages: Math.ceil(search.results.length / 4)
    readonly property string wanted: search.query.trim()

    function leave(): void {
        editing = false
        search.query = ""
        search.clear()
    }

    spacing: 7

    QuizAnimeController {
        id: anime

        question: root.question
    }
    QuizAnimeSearch {
        id: search

        surroundings: Surroundings
        question: root.question
        onTaken: {
            root.editing = false
            clear()
        }
        onResultsChanged: root.page = 0
    }

    Item {
        width: parent.width
        height: Math.max(names.height, change.height)
        visible: anime.name !== "" && !root.editing

        Column {
            id: names

            width: change.x - VelariGap.regular
            spacing: 3

            Text {
                objectName: "animeName"
                width: parent.width
                text: anime.name
                textFormat: Text.PlainText
                color: VelariTheme.text
                font: VelariQuestionType.heading
                wrapMode: Text.Wrap
            }
            QuizWebLink {
                text: anime.origin
                address: anime.page
            }
        }
        VelariActionStyle {
            id: change

            objectName: "changeAnime"
            anchors.right: parent.right
            text: "Ändern"
            symbol: "magnifyingglass"
            onClicked: {
                search.manga = anime.manga
                search.query = anime.name
                root.editing = true
                query.forceActiveFocus(Qt.TabFocusReason)
            }
        }
    }
    Column {
        width: parent.width
        visible: anime.name === "" || root.editing
        spacing: root.spacing

        QuizModePicker {
            width: parent.width
            visible: anime.estimated
            first: "Anime"
            second: "Manga"
            selection: search.manga
            onPicked: second => search.manga = second
        }
        Item {
            width: parent.width
            height: Math.max(query.height, go.height)

            QuizField {
                id: query

                objectName: "animeQuery"
                width: (erase.visible ? erase.x : go.x) - VelariGap.regular
                title: search.scopeName + " auf MyAnimeList suchen"
                text: search.query
                required: false
                onEdited: text => search.query = text
                onSubmitted: search.search()
                Keys.onEscapePressed: search.busy ? search.cancel() : root.leave()
            }
            VelariPlainButton {
                id: erase

                objectName: "eraseAnimeQuery"
                anchors.right: go.left
                anchors.rightMargin: VelariGap.regular
                anchors.verticalCenter: parent.verticalCenter
                visible: search.query !== "" && !search.busy
                text: "Eingabe löschen"
                symbol: "xmark.circle.fill"
                iconOnly: true
                onClicked: {
                    search.query = ""
                    query.forceActiveFocus(Qt.TabFocusReason)
                }
            }
            VelariActionStyle {
                id: go

                objectName: "searchAnime"
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                text: search.busy ? "Abbrechen" : "Suchen"
                symbol: search.busy ? "xmark" : "magnifyingglass"
                help: search.busy ? "" : root.wanted === "" ? "Suchbegriff eingeben" : "Suche starten (↩)"
                ink: root.ink
                onClicked: search.busy ? search.cancel() : root.wanted === "" ? query.forceActiveFocus(Qt.TabFocusReason) : search.search()
            }
        }
        VelariSpinner {
            visible: search.busy
            text: "Suche läuft"
        }
        Text {
            objectName: "animeMessage"
            width: parent.width
            visible: text !== ""
            text: search.message
            color: search.failed ? VelariTheme.danger : VelariTheme.muted
            font: VelariQuestionType.detail
            wrapMode: Text.Wrap

            Accessible.role: Accessible.AlertMessage
            Accessible.name: text
        }
        Repeater {
            model: search.results.slice(4 * root.page, 4 * root.page + 4)

            VelariQuestionButtonStyle {
                id: hit

                required property catalogResult modelData
                required property int index

                objectName: "animeHit" + index
                width: root.width
                implicitHeight: Math.max(42, texts.height + 8)
                text: modelData.title
                onClicked: search.choose(4 * root.page + index)

                Accessible.description: modelData.note

                contentItem: Item {
                    Column {
                        id: texts

                        anchors.verticalCenter: parent.verticalCenter
                        width: plus.x - VelariGap.regular
                        spacing: 2

                        Text {
                            width: parent.width
                            text: hit.modelData.title
                            textFormat: Text.PlainText
                            color: VelariTheme.text
                            font: VelariQuestionType.detailEmphasis
                            wrapMode: Text.Wrap
                        }
                        Text {
                            width: parent.width
                            visible: text !== ""
                            text: hit.modelData.note
                            textFormat: Text.PlainText
                            color: VelariTheme.muted
                            font: VelariQuestionType.caption
                            wrapMode: Text.Wrap
                        }
                    }
                    VelariIcon {
                        id: plus

                        anchors.right: parent.right
                        anchors.verticalCenter: parent.verticalCenter
                        symbol: "plus.circle"
                        color: VelariTheme.action
                        font: VelariQuestionType.label
                    }
                }
            }
        }
        Row {
            visible: root.pages > 1
            spacing: VelariGap.regular

            VelariActionStyle {
                text: "Vorherige Treffer"
                symbol: "chevron.left"
                iconOnly: true
                enabled: root.page > 0
                onClicked: --root.page
            }
            Text {
                anchors.verticalCenter: parent.verticalCenter
                text: `Seite ${root.page + 1} von ${root.pages}`
                color: VelariTheme.text
                font: VelariQuestionType.detail
            }
            VelariActionStyle {
                text: "Weitere Treffer"
                symbol: "chevron.right"
                iconOnly: true
                enabled: root.page < root.pages - 1
                onClicked: ++root.page
            }
        }
        Row {
            spacing: VelariGap.regular

            VelariActionStyle {
                objectName: "takeTyped"
                visible: root.wanted !== ""
                text: "Manuell übernehmen"
                onClicked: search.takeTyped()
            }
            VelariActionStyle {
                objectName: "keepAnime"
                visible: root.editing
                text: "Zurück"
                onClicked: root.leave()
            }
        }
    }
}
