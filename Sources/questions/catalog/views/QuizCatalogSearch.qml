import QtQuick
import Tavvel
import VelariUI

// Searches a public catalogue and lets the author pick one of its entries.
VelariSheet {
    id: root

    required property CatalogSearch search
    property string title
    property string placeholder
    property string attribution // whose entries these are, and how they may be used
    property string license // page that says so

    width: parent ? Math.min(VelariSize.lookupWidth * Math.max(1, Surroundings.textScale), parent.width - 2 * margins) : 0
    height: parent ? Math.min(VelariSize.lookupHeight * Math.max(1, Surroundings.textScale), parent.height - 2 * margins) : 0
    padding: 18
    onOpened: query.forceActiveFocus(Qt.TabFocusReason)
    onClosed: search.cancel()

    Item {
        Velari.questionSurface: true

        Connections {
            target: root.search

            function onTaken(): void {
                root.close()
            }
        }
        Item {
            id: header

            width: parent.width
            height: Math.max(title.height, close.height)

            Text {
                id: title

                anchors.verticalCenter: parent.verticalCenter
                width: close.x - VelariGap.regular
                text: root.title
                color: VelariTheme.text
                font: VelariQuestionType.heading
                wrapMode: Text.Wrap
            }
            VelariActionStyle {
                id: close

                objectName: "closeCatalog"
                anchors.right: parent.right
                text: "Schließen"
                onClicked: root.close()
            }
        }
        Item {
            id: bar

            anchors.top: header.bottom
            anchors.topMargin: 12
            width: parent.width
            height: Math.max(query.height, start.height)
            enabled: !root.search.busy

            QuizField {
                id: query

                objectName: "catalogQuery"
                width: start.x - VelariGap.regular
                title: root.placeholder
                target: root.search
                property: "query"
                required: false
                onSubmitted: root.search.search()
            }
            VelariActionStyle {
                id: start

                objectName: "searchCatalog"
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                text: "Suchen"
                symbol: "magnifyingglass"
                enabled: !root.search.blank
                onClicked: root.search.search()
            }
        }
        Column {
            id: progress

            anchors.top: bar.bottom
            anchors.topMargin: children[0].visible || children[1].visible ? 12 : 0
            width: parent.width

            Item {
                width: parent.width
                height: cancel.height
                visible: root.search.busy

                VelariSpinner {
                    anchors.verticalCenter: parent.verticalCenter
                    text: root.search.chosen < 0 ? "Katalog durchsuchen …" : "Auswahl laden …"
                }
                VelariActionStyle {
                    id: cancel

                    objectName: "cancelCatalog"
                    anchors.right: parent.right
                    text: "Abbrechen"
                    onClicked: root.search.cancel()
                }
            }
            VelariText {
                objectName: "catalogMessage"
                width: parent.width
                visible: text !== ""
                text: root.search.message
                color: VelariTheme.danger
                font: VelariQuestionType.detail
                wrapMode: Text.Wrap

                VelariNews.text: text
            }
        }
        VelariList {
            id: list

            anchors.top: progress.bottom
            anchors.topMargin: 12
            anchors.bottom: source.top
            anchors.bottomMargin: 12
            width: parent.width
            enabled: !root.search.busy
            spacing: 6
            model: root.search.results

            delegate: VelariQuestionButtonStyle {
                id: entry

                required property catalogResult modelData
                required property int index

                objectName: "catalogResult" + index
                width: list.rowWidth
                activeFocusOnTab: ListView.isCurrentItem || activeFocus
                implicitHeight: Math.max(VelariSize.lookupResult, texts.height + 20)
                keepsLabelVisible: root.search.chosen === index
                text: modelData.title
                onClicked: root.search.choose(index)

                Accessible.description: modelData.note

                contentItem: Item {
                    Column {
                        id: texts

                        anchors.verticalCenter: parent.verticalCenter
                        x: 10
                        width: plus.x - VelariGap.regular - x
                        spacing: 3

                        Text {
                            width: parent.width
                            text: entry.modelData.title
                            textFormat: Text.PlainText
                            color: VelariTheme.text
                            font: VelariQuestionType.detailEmphasis
                            wrapMode: Text.Wrap
                        }
                        Text {
                            width: parent.width
                            visible: text !== ""
                            text: entry.modelData.note
                            textFormat: Text.PlainText
                            color: VelariTheme.muted
                            font: VelariQuestionType.caption
                            wrapMode: Text.Wrap
                        }
                    }
                    VelariIcon {
                        id: plus

                        anchors.right: parent.right
                        anchors.rightMargin: 10
                        anchors.verticalCenter: parent.verticalCenter
                        symbol: "plus.circle"
                        color: VelariTheme.action
                        font: VelariQuestionType.label
                    }
                }
                background: VelariPlate {
                    radius: VelariRadius.well
                    color: Qt.alpha(VelariTheme.base, 0.45)
                    lineWidth: root.search.chosen === entry.index ? VelariStroke.focus : VelariStroke.outline
                    line: root.search.chosen === entry.index ? VelariTheme.action : Qt.alpha(VelariTheme.muted, 0.32)
                }
            }
        }
        QuizWebLink {
            id: source

            anchors.bottom: parent.bottom
            text: root.attribution
            address: root.license
        }
    }
}
