import QtQuick
import QtQuick.Layouts
import VelariUI
import Tavvel

// Asks who uses an account: from that follow where the studio starts and which tools it shows.
VelariSheet {
    id: root

    required property DashboardState dashboard
    property bool firstVisit: false // nobody has been here before

    readonly property PersonalStartChooser settings: PersonalStartChooser {
        id: chooser

        dashboard: root.dashboard
    }

    function leave() {
        if (!firstVisit || chooser.skip())
            close()
    }
    function save() {
        if (chooser.readable && chooser.save())
            close()
    }
    function saveByKey(event: var) {
        if (!event.isAutoRepeat) // the key may be held since it opened this
            save()
    }

    closePolicy: VelariSheet.NoAutoClose
    width: parent ? Math.min(520 * Math.max(Surroundings.textScale, 1), parent.width - 2 * margins) : 0
    height: parent ? Math.min(implicitHeight, 640 * Math.max(Surroundings.textScale, 1), parent.height - 2 * margins) : 0

    component Wide: VelariText {
        width: parent.width
        color: VelariTheme.text
        font: VelariTypography.body
        wrapMode: Text.Wrap
    }
    component Choice: VelariActionRow {
        id: choice

        property string title
        property var values // their texts
        property int selected // the place of the chosen one

        signal select(int place)

        width: parent.width

        Text {
            text: choice.title
            color: VelariTheme.text
            font: VelariTypography.body
        }
        VelariPicker {
            objectName: choice.title
            values: choice.values.map((text, place) => place)
            selected: choice.selected
            title: place => choice.values[place] ?? ""
            label: choice.title
            onSelect: place => choice.select(place)
        }
    }

    contentItem: ColumnLayout {
        focus: true
        spacing: VelariGap.panel
        Keys.onEscapePressed: root.leave()
        Keys.onReturnPressed: event => root.saveByKey(event)
        Keys.onEnterPressed: event => root.saveByKey(event)

        Wide {
            Layout.fillWidth: true
            text: chooser.title
            font: VelariTypography.pageTitle

            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        VelariScrollView {
            id: list

            Layout.fillWidth: true
            Layout.fillHeight: true
            Layout.preferredHeight: choices.height

            Column {
                id: choices

                width: list.width - VelariInset.panel // beside the scroll bar
                spacing: VelariGap.section

                VelariLabel {
                    width: parent.width
                    visible: !chooser.readable
                    text: "Deine Einstellungen konnten nicht gelesen werden. Sie bleiben erhalten."
                    symbol: "exclamationmark.triangle"
                    color: VelariTheme.warning
                    wrapMode: Text.Wrap

                    Accessible.role: Accessible.StaticText
                    Accessible.name: text
                }
                Column {
                    width: parent.width
                    visible: chooser.readable && chooser.personal
                    spacing: VelariGap.section

                    Wide {
                        text: "Welche Rollen passen zu dir?"
                        font: VelariTypography.heading
                    }
                    Wide {
                        text: "Du kannst mehrere auswählen und sie später im Profil ändern."
                        color: VelariTheme.muted
                    }
                    Repeater {
                        model: chooser.roles

                        VelariCheckBox {
                            id: role

                            required property int index
                            required property string modelData

                            objectName: modelData
                            width: choices.width
                            text: modelData
                            onToggled: chooser.setRole(index, checked)

                            Binding on checked {
                                value: chooser.areas && chooser.hasRole(role.index) // QML can't see what the function looks at
                            }
                        }
                    }
                    VelariDivider {
                        width: parent.width
                    }
                    Choice {
                        title: "Beim Öffnen"
                        values: chooser.launches
                        selected: chooser.launch
                        onSelect: place => chooser.launch = place
                    }
                    Choice {
                        title: "Private Startansicht"
                        values: chooser.areas
                        selected: chooser.area
                        onSelect: place => chooser.area = place
                    }
                    Column {
                        width: parent.width
                        spacing: VelariGap.caption

                        VelariLabel {
                            objectName: "preview"
                            text: "Vorschau · " + chooser.start
                            symbol: chooser.learning ? "book" : "rectangle.grid.2x2"
                            font: VelariTypography.detailLabel

                            Accessible.role: Accessible.StaticText
                            Accessible.name: text
                        }
                        Wide {
                            text: chooser.preview.length > 0 ? chooser.preview.join(" · ")
                                                             : "Wähle unten Werkzeuge zum Üben oder Erstellen aus."
                            font: VelariTypography.detail
                        }
                    }
                    Wide {
                        text: "Die Einstellung gilt für dieses lokale Profil. "
                              + "Mit „Zur Eingangshalle“ kommst du jederzeit zurück zur Auswahl."
                        color: VelariTheme.muted
                        font: VelariTypography.detail
                    }
                    VelariDivider {
                        width: parent.width
                    }
                }
                WorkspaceToolPicker {
                    width: parent.width
                    visible: chooser.readable
                    draft: chooser.draft
                }
                Wide {
                    id: failure

                    objectName: "saveFailure"
                    visible: chooser.failed
                    onVisibleChanged: {
                        if (visible) { // below all the choices nobody would look for it
                            choices.forceLayout()
                            list.reveal(failure)
                        }
                    }
                    text: "Speichern fehlgeschlagen. Öffne die Einstellungen erneut."
                    color: VelariTheme.danger

                    VelariNews.text: text
                }
            }
        }
        RowLayout {
            VelariActionStyle {
                objectName: "leave"
                text: root.firstVisit ? "Überspringen" : "Abbrechen"
                ink: VelariTheme.text
                onClicked: root.leave()
            }
            Item {
                Layout.fillWidth: true
            }
            VelariPrimaryStyle {
                objectName: "save"
                text: "Speichern"
                enabled: chooser.readable
                onClicked: root.save()
            }
        }
    }
}
