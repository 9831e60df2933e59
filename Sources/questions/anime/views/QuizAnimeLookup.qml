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
    readonly property int pages: Math.ceil(catalog.results.length / 4)

    function leave(): void {
        showChoice()
        catalog.query = ""
        catalog.clear()
    }
    // In place of the search, from which it takes the keyboard along.
    function showChoice(): void {
        let item = Window.activeFocusItem
        while (item && item !== form)
            item = item.parent
        editing = false
        if (item && !form.visible)
            change.forceActiveFocus(Qt.OtherFocusReason)
    }

    spacing: 7

    QuizAnimeController {
        id: anime

        question: root.question
    }
    QuizAnimeSearch {
        id: catalog

        surroundings: Surroundings
        question: root.question
        onTaken: {
            root.showChoice()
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

            VelariText {
                objectName: "animeName"
                width: parent.width
                text: anime.name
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
                catalog.manga = anime.manga
                catalog.query = anime.name
                root.editing = true
                bar.write()
            }
        }
    }
    Column {
        id: form

        width: parent.width
        visible: anime.name === "" || root.editing
        spacing: root.spacing

        QuizModePicker {
            width: parent.width
            visible: anime.estimated
            first: "Anime"
            second: "Manga"
            selection: catalog.manga
            onPicked: second => catalog.manga = second
        }
        QuizAnimeSearchBar {
            id: bar

            width: parent.width
            search: catalog
            title: catalog.scopeName + " auf MyAnimeList suchen"
            ink: root.ink
            onGivenUp: root.leave()
        }
        VelariText {
            objectName: "animeMessage"
            width: parent.width
            visible: text !== ""
            text: catalog.message
            color: catalog.failed ? VelariTheme.danger : VelariTheme.muted
            font: VelariQuestionType.detail
            wrapMode: Text.Wrap

            VelariNews.text: text
        }
        Repeater {
            model: catalog.results.slice(4 * root.page, 4 * root.page + 4)

            VelariQuestionButtonStyle {
                id: hit

                required property catalogResult modelData
                required property int index

                objectName: "animeHit" + index
                width: root.width
                implicitHeight: Math.max(42, texts.height + 8)
                text: modelData.title
                onClicked: catalog.choose(4 * root.page + index)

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
            VelariText {
                anchors.verticalCenter: parent.verticalCenter
                text: `Seite ${root.page + 1} von ${root.pages}`
                color: VelariTheme.text
                font: VelariQuestionType.caption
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
                visible: !catalog.blank
                text: "Manuell übernehmen"
                onClicked: catalog.takeTyped()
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
