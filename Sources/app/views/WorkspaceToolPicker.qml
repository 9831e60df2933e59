import QtQuick
import VelariUI
import Tavvel

// Switches the tools of a workspace on and off, one by one or a whole section at a time.
Column {
    id: root

    required property PersonalStartDraft draft // what it changes
    property alias query: search.text // what the person looks for

    readonly property bool searching: query.trim() !== ""
    readonly property var groups: draft.find(query)

    spacing: VelariGap.control

    component Note: VelariText {
        width: root.width
        color: VelariTheme.muted
        font: VelariTypography.detail
        wrapMode: Text.Wrap
    }
    component Tools: Repeater {
        VelariCheckBox {
            id: box

            required property var modelData // a WorkspaceToolEntry

            objectName: modelData.name
            width: parent.width
            text: modelData.title
            onToggled: root.draft.show([modelData.name], checked)

            Binding on checked {
                value: root.draft.shown.includes(box.modelData.name)
            }
        }
    }

    Text {
        text: "Werkzeuge"
        color: VelariTheme.text
        font: VelariTypography.heading

        Accessible.role: Accessible.Heading
        Accessible.name: text
    }
    Note {
        text: "Wähle ganze Bereiche oder einzelne Werkzeuge. Ausblenden erhält deine Inhalte und ändert keine Berechtigungen."
    }
    VelariSearchField {
        id: search

        objectName: "search"
        width: parent.width
        placeholderText: "Werkzeug oder Bereich suchen"
        Keys.onReturnPressed: {} // who searches isn't done yet
        Keys.onEnterPressed: {}
    }
    Note {
        visible: root.groups.length === 0
        text: "Keine passenden Werkzeuge."

        VelariNews.text: text
    }
    Repeater {
        model: root.groups

        Loader {
            id: block

            required property var modelData // a WorkspaceToolGroup

            readonly property var names: modelData.tools.map(tool => tool.name)
            readonly property int active: names.filter(name => root.draft.shown.includes(name)).length

            width: root.width
            sourceComponent: root.searching ? flat : folded

            Component {
                id: flat

                Column {
                    spacing: VelariGap.caption

                    VelariText {
                        text: block.modelData.heading
                        color: VelariTheme.text
                        font: VelariTypography.detailLabel
                    }
                    Tools {
                        model: block.modelData.tools
                    }
                }
            }
            Component {
                id: folded

                VelariDisclosure {
                    objectName: block.modelData.heading
                    text: "%1 · %2 von %3 aktiv".arg(block.modelData.heading).arg(block.active).arg(block.names.length)

                    Column {
                        width: parent.width
                        topPadding: VelariInset.field
                        bottomPadding: VelariInset.field
                        leftPadding: VelariInset.page
                        spacing: VelariGap.control

                        VelariActionRow {
                            width: parent.width - parent.leftPadding
                            visible: block.names.length > 1

                            VelariActionStyle {
                                text: "Alle einblenden"
                                enabled: block.active < block.names.length
                                onClicked: root.draft.show(block.names, true)
                                Accessible.description: block.modelData.heading
                            }
                            VelariActionStyle {
                                text: "Alle ausblenden"
                                enabled: block.active > 0
                                onClicked: root.draft.show(block.names, false)
                                Accessible.description: block.modelData.heading
                            }
                        }
                        Tools {
                            model: block.modelData.tools
                        }
                    }
                }
            }
        }
    }
    Note {
        visible: root.draft.sketchIsMissing
        text: "Für Geometrie, Formeln und Chemie brauchst du die Skizze unter Lernen."
    }
    VelariActionStyle {
        objectName: "showSketch"
        visible: root.draft.sketchIsMissing
        text: "Skizze einblenden"
        onClicked: root.draft.showSketch()
    }
    VelariActionStyle {
        objectName: "restore"
        text: "Profilvorschlag wiederherstellen"
        onClicked: root.draft.restoreSuggestion()
    }
}
