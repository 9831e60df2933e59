import QtQuick
import VelariUI
import Tavvel

// The strip at the top of the board: which project it is, and what concerns the project as a whole.
Item {
    id: root

    required property ProjectSession project // the open one
    property StudioMusic music // that can be turned on and off here
    property bool offersNotes: false // there is a place that shows the private learning folders

    signal notes() // opens the private learning folders
    signal opened() // another project is on the board now
    signal start(var kind) // begins the project with a question of this QuestionKind

    readonly property bool fresh: bar.empty && !project.enabled
    readonly property bool suggesting: fresh && !field.activeFocus
    readonly property bool busy: project.writing || project.loading

    implicitWidth: VelariSize.noticeWidth
    implicitHeight: Math.max(VelariSize.infoPrimary, names.height + 2 * VelariInset.edge)

    StudioInfoBarController {
        id: bar

        project: root.project
        onOpened: root.opened()
    }
    Timer {
        running: root.suggesting && Surroundings.windowActive && !Surroundings.reducedMotion
        interval: 14000
        repeat: true
        onTriggered: bar.suggestAnother()
    }

    VelariPopupSurface {
        anchors.fill: parent
    }
    VelariWindowHandle { // all around it is the board, which is pushed there
        anchors.fill: parent
    }
    Row {
        id: leading

        x: VelariInset.card
        anchors.verticalCenter: parent.verticalCenter
        spacing: VelariGap.control

        VelariLabel {
            id: mode

            // The text of the mode leaves when the name would get too little room.
            readonly property real wide: VelariSize.nameField * Surroundings.textScale + modeText.advanceWidth + VelariSize.infoIcon + 4 * parent.spacing

            objectName: "mode"
            anchors.verticalCenter: parent.verticalCenter
            text: bar.mode.name
            symbol: bar.mode.symbol
            iconOnly: root.width - trailing.width < wide
            color: VelariTheme.inks[bar.mode.color]
            font: VelariTypography.action

            Accessible.role: Accessible.StaticText
            Accessible.name: text

            TextMetrics {
                id: modeText

                text: mode.text
                font: mode.font
            }
        }
        VelariDivider {
            anchors.verticalCenter: parent.verticalCenter
            height: VelariSize.infoDivider
            vertical: true
        }
    }
    Item {
        id: names

        anchors.left: leading.right
        anchors.right: trailing.left
        anchors.margins: VelariGap.control
        anchors.verticalCenter: parent.verticalCenter
        height: Math.max(field.height, hint.y + hint.height)

        VelariTextField {
            id: field

            objectName: "name"
            width: activeFocus ? parent.width : Math.min(implicitWidth, parent.width) // beside it the window is taken
            plain: true
            clip: true
            placeholderText: "Projektname"
            text: bar.name
            onTextEdited: bar.name = text
            onAccepted: focus = false
        }
        VelariPlainButton {
            id: hint

            objectName: "suggestion"
            y: field.height
            width: parent.width
            height: root.suggesting ? implicitHeight : 0
            verticalPadding: 0
            visible: opacity > 0
            enabled: root.suggesting
            opacity: root.suggesting ? 1 : 0
            text: bar.suggestion.title
            symbol: "plus"
            help: "Erste Frage hinzufügen: " + text
            ink: VelariTheme.action
            font: VelariTypography.caption
            onClicked: root.start(bar.suggestion)

            Accessible.name: help

            contentItem: VelariLabel {
                id: suggested

                text: hint.text
                symbol: hint.symbol
                color: hint.ink
                font: hint.font
                spacing: VelariGap.caption
            }

            Behavior on height {
                VelariAnimation {
                    motion: VelariMotion.insertion
                }
            }
            Behavior on opacity {
                VelariAnimation {
                    motion: VelariMotion.insertion
                }
            }
            Connections {
                target: bar

                function onSuggestionChanged() {
                    changing.restart()
                }
            }
            VelariAnimation {
                id: changing

                target: suggested
                property: "opacity"
                from: 0
                to: 1
                motion: VelariMotion.suggestion
            }
        }
    }
    Row {
        id: trailing

        anchors.right: parent.right
        anchors.rightMargin: VelariInset.minimum
        anchors.verticalCenter: parent.verticalCenter
        spacing: VelariGap.control

        VelariPlainButton {
            objectName: "open"
            anchors.verticalCenter: parent.verticalCenter
            visible: root.fresh
            text: "Projekt öffnen"
            help: "Projekt in diesem Modus öffnen"
            symbol: "folder"
            iconOnly: true
            onClicked: {
                projects.active = false // it lists what there is now
                projects.active = true
                projects.item.open()
            }

            Loader {
                id: projects

                anchors.fill: parent // the menu opens below it
                active: false
                sourceComponent: VelariLongMenu {
                    id: menu

                    things: bar.savedProjects()
                    entry: VelariMenuItem {
                        required property var thing // a SavedProject

                        text: thing.title
                        onTriggered: bar.open(thing.id)
                    }

                    Repeater {
                        model: menu.things.length ? 0 : 1

                        VelariMenuNote {
                            text: "Keine gespeicherten Projekte"
                        }
                    }
                }
            }
        }
        VelariActionStyle {
            objectName: "notes"
            anchors.verticalCenter: parent.verticalCenter
            visible: root.offersNotes
            text: "Lernordner"
            help: "Private Lernordner öffnen"
            symbol: "books.vertical"
            iconOnly: true
            onClicked: root.notes()
        }
        VelariPlainButton {
            id: save

            property bool awaited: false // somebody has pressed it
            readonly property bool saved: root.project.enabled && !root.project.dirty && !root.busy

            function tell(): void {
                if (!awaited || !saved)
                    return
                awaited = false
                Surroundings.announce("Gespeichert")
            }

            objectName: "save"
            anchors.verticalCenter: parent.verticalCenter
            width: VelariSize.infoButton
            height: VelariSize.infoHeight
            verticalPadding: 0
            text: "Projekt speichern"
            help: root.project.enabled && !root.project.dirty ? "Gespeichert · Automatisches Speichern aktiv"
                                                              : "Projekt speichern (Strg+S)"
            symbol: {
                if (root.busy)
                    return "hourglass"
                return root.project.enabled && !root.project.dirty ? "checkmark.circle" : "square.and.arrow.down"
            }
            iconOnly: true
            ink: VelariTheme.action
            shortcut: "Ctrl+S"
            enabled: !root.busy
            onClicked: {
                awaited = true
                bar.save()
                Qt.callLater(tell)
            }
            onSavedChanged: Qt.callLater(tell)
            Keys.onMenuPressed: {
                if (root.project.enabled)
                    folder.open()
            }

            Accessible.description: saved ? help : ""

            TapHandler {
                acceptedButtons: Qt.RightButton
                enabled: root.project.enabled
                onTapped: folder.popup()
            }
            VelariMenu {
                id: folder

                VelariMenuItem {
                    text: "Projektordner im Dateimanager zeigen"
                    symbol: "folder"
                    onTriggered: bar.showFolder()
                }
            }
        }
        CreatorQuizSettings {
            anchors.verticalCenter: parent.verticalCenter
            session: root.project
        }
        VelariDivider {
            anchors.verticalCenter: parent.verticalCenter
            visible: root.music !== null
            height: 20
            vertical: true
        }
        Loader {
            anchors.verticalCenter: parent.verticalCenter
            active: root.music !== null
            visible: active
            sourceComponent: StudioMusicButton {
                music: root.music
            }
        }
    }
}
