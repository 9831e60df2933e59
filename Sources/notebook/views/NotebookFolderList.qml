import QtQuick
import Tavvel
import VelariUI

// The folders of a notebook with their pages, and a field to look for notes.
FocusScope {
    id: root

    required property NotebookWorkspace notebook

    readonly property bool onGlass: notebook.desk // dark whatever appearance the studio has

    signal picked() // a page was opened

    VelariSearchField {
        id: search

        objectName: "search"
        width: parent.width
        focus: true
        placeholderText: "Notizen suchen"
        ink: root.onGlass ? StudyPaper.surface : VelariTheme.text
        placeholderTextColor: root.onGlass ? Qt.alpha(StudyPaper.surface, 0.75) : VelariTheme.muted
        well.surface: root.onGlass ? StudyPaper.ink : VelariTheme.base
        well.ringInk: root.onGlass ? StudyPaper.surface : VelariTheme.action
        text: root.notebook.query
        onTextChanged: root.notebook.query = text
        onActiveFocusChanged: rows.placeEntry()
    }
    VelariList {
        id: rows

        function placeEntry() { // the Tab key comes in at the open page
            if (!activeFocus)
                currentIndex = Math.max(root.notebook.row, 0)
        }

        objectName: "rows"
        anchors.top: search.bottom
        anchors.topMargin: VelariGap.control
        anchors.bottom: add.visible ? add.top : parent.bottom
        anchors.bottomMargin: add.visible ? VelariGap.control : 0
        width: parent.width
        model: root.notebook.list
        delegate: NotebookListRow {
            notebook: root.notebook
            onPicked: root.picked()
        }

        onCountChanged: placeEntry()
        Component.onCompleted: placeEntry()

        Connections {
            target: root.notebook

            function onRowChanged() {
                rows.placeEntry()
            }
        }
    }
    VelariActionStyle {
        id: add

        objectName: "newFolder"
        anchors.bottom: parent.bottom
        width: Math.min(implicitWidth, parent.width)
        visible: !root.notebook.desk
        enabled: root.notebook.loaded
        text: "Neuer Ordner"
        symbol: "folder.badge.plus"
        onClicked: root.notebook.askForName()
    }
}
