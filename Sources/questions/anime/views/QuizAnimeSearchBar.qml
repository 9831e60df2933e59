import QtQuick
import Tavvel
import VelariUI

// Where the author types what the catalogue is asked for, and asks it.
VelariPlate {
    id: root

    required property CatalogSearch search
    required property string title // what is looked for, and where
    required property color ink

    readonly property bool active: field.activeFocus || !search.blank

    signal givenUp // with Escape, while nothing was searched

    function write(): void {
        field.forceActiveFocus(Qt.TabFocusReason)
    }

    implicitHeight: go.height + 8
    radius: VelariRadius.choice
    color: Qt.alpha(ink, 0.085)

    TapHandler {
        onTapped: field.forceActiveFocus(Qt.MouseFocusReason)
    }
    VelariIcon {
        id: glass

        x: 14
        anchors.verticalCenter: parent.verticalCenter
        symbol: "magnifyingglass"
        color: root.ink
        font: VelariQuestionType.label
    }
    VelariTextField {
        id: field

        objectName: "animeQuery"
        x: glass.x + glass.width + 6
        anchors.verticalCenter: parent.verticalCenter
        width: controls.x - 6 - x
        plain: true
        text: root.search.query
        placeholderText: root.title
        font: VelariQuestionType.label
        onTextEdited: root.search.query = text
        onAccepted: root.search.search()
        Keys.onEscapePressed: {
            if (root.search.busy) {
                root.search.clear()
            } else {
                root.givenUp()
                focus = false
            }
        }
    }
    Row {
        id: controls

        anchors.right: parent.right
        anchors.rightMargin: 4
        anchors.verticalCenter: parent.verticalCenter
        spacing: 6

        VelariPlainButton {
            objectName: "eraseAnimeQuery"
            anchors.verticalCenter: parent.verticalCenter
            visible: root.search.query !== "" && !root.search.busy
            text: "Eingabe löschen"
            symbol: "xmark.circle.fill"
            iconOnly: true
            ink: VelariTheme.muted
            font: VelariQuestionType.label
            horizontalPadding: 6
            onClicked: {
                root.search.query = ""
                root.write()
            }
        }
        VelariSpinner {
            anchors.verticalCenter: parent.verticalCenter
            visible: root.search.busy

            Accessible.name: "Suche läuft"
        }
        VelariPlainButton { // the same for both, so that the keyboard stays on it
            id: go

            objectName: "searchAnime"
            text: root.search.busy ? "Abbrechen" : root.search.blank ? "Suchbegriff eingeben" : "Auf MyAnimeList suchen"
            help: root.search.busy ? "" : root.search.blank ? "Suchbegriff eingeben" : "Suche starten (↩)"
            font: VelariQuestionType.detailEmphasis
            horizontalPadding: 9
            radius: root.radius
            onClicked: root.search.busy ? root.search.clear() : root.search.blank ? root.write() : root.search.search()

            contentItem: Item {
                implicitWidth: word.width + sign.width
                implicitHeight: caption.height

                Item {
                    id: word

                    readonly property bool shown: root.active || root.search.busy

                    width: shown ? caption.width + (sign.visible ? 6 : 0) : 0
                    height: parent.height
                    opacity: shown ? 1 : 0

                    Behavior on width {
                        VelariAnimation {
                            motion: VelariMotion.hover
                        }
                    }
                    Behavior on opacity {
                        VelariAnimation {
                            motion: VelariMotion.hover
                        }
                    }

                    Text {
                        id: caption

                        anchors.verticalCenter: parent.verticalCenter
                        text: root.search.busy ? "Abbrechen" : "Suchen"
                        color: go.labelColor
                        font: go.font
                    }
                }
                VelariIcon {
                    id: sign

                    x: word.width
                    anchors.verticalCenter: parent.verticalCenter
                    width: visible ? implicitWidth : 0
                    visible: !root.search.busy
                    symbol: root.active ? "return" : "arrow.right"
                    color: go.labelColor
                    font: go.font
                }
            }
            background: VelariPlate {
                implicitHeight: 40
                radius: root.radius
                color: Qt.alpha(root.ink, go.down ? 0.3 : 0.18)
            }
        }
    }
    VelariPlate {
        anchors.fill: parent
        opacity: field.activeFocus ? 1 : 0
        radius: root.radius
        color: "transparent"
        lineWidth: VelariStroke.focus
        line: root.ink

        Behavior on opacity {
            VelariAnimation {
                motion: VelariMotion.hover
            }
        }
    }
}
