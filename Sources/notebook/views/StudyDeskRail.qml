import QtQuick
import Tavvel
import VelariUI

// The ways on the study desk: back, to the folders, and between notes and practice.
VelariPopupSurface {
    id: root

    required property NotebookWorkspace notebook
    property bool compact: false // it lies on its side
    property bool practice: false // there is something to practise
    property bool foldersShown: false

    readonly property real thickness: VelariSize.learningAction + 2 * VelariInset.small
    readonly property alias beforeFolders: folders.activeFocus // the keyboard is on the way to them
    readonly property string folderName: notebook.hasFolder ? "Ordner · " + notebook.subject : "Lernordner"

    property string pointed // the name of the button under the pointer
    property string hint // shown once the pointer has rested on it

    signal foldersToggled()
    signal viewChosen() // notes or practice

    function focusFolders(): void {
        folders.forceActiveFocus(Qt.TabFocusReason)
    }
    function show(practising: bool): void {
        notebook.practising = practising
        viewChosen()
    }

    implicitWidth: buttons.width + 2 * VelariInset.small
    implicitHeight: buttons.height + 2 * VelariInset.small
    radius: Infinity
    onPaper: !practice || !notebook.practising
    onPointedChanged: hint = ""

    component Way: VelariPlainButton {
        id: way

        property bool chosen: false
        property bool disc: true // behind it while it is chosen; a ring otherwise

        width: VelariSize.learningAction
        height: VelariSize.learningAction
        radius: height / 2
        iconOnly: true
        help: ""
        ink: chosen && disc ? VelariTheme.base : VelariTheme.text
        font: VelariTypography.sectionTitle
        opacity: enabled ? 1 : 0.45
        checked: chosen
        onPressed: { // it is known now, until the pointer comes again
            root.pointed = ""
            root.hint = ""
        }
        onVisualFocusChanged: root.hint = visualFocus ? text : ""
        onHoveredChanged: {
            if (hovered)
                root.pointed = text
            else if (root.pointed === text)
                root.pointed = ""
        }

        background: VelariPlate {
            radius: height / 2
            color: way.disc ? VelariTheme.sky : "transparent"
            lineWidth: way.disc ? 0 : VelariStroke.outline
            line: VelariTheme.sky
            opacity: way.chosen ? 1 : 0

            Behavior on opacity {
                VelariAnimation {
                    motion: VelariMotion.detail
                }
            }
        }
    }

    Timer {
        running: root.pointed !== ""
        interval: 150
        onTriggered: root.hint = root.pointed
    }
    Grid {
        id: buttons

        x: VelariInset.small
        y: VelariInset.small
        columns: root.compact ? 5 : 1

        Way {
            objectName: "back"
            text: "Zurück zur Übersicht"
            symbol: "arrow.left"
            onClicked: root.notebook.leave()
        }
        Way {
            id: folders

            objectName: "folders"
            text: root.folderName
            symbol: root.notebook.hasFolder ? "folder.fill" : "folder"
            checkable: true
            chosen: root.foldersShown
            disc: !root.notebook.hasFolder
            ink: root.notebook.hasFolder ? StudyPaper.inkOf(root.notebook.color, VelariTheme.accent, VelariTheme.appearance.light)
                                         : chosen ? VelariTheme.base : VelariTheme.text
            onClicked: root.foldersToggled()
        }
        Way {
            objectName: "newFolder"
            text: "Neuer Ordner"
            symbol: "folder.badge.plus"
            enabled: root.notebook.loaded
            onClicked: root.notebook.askForName()
        }
        Way {
            objectName: "task"
            visible: root.practice
            text: "Aufgabe"
            symbol: "book.pages"
            checkable: true
            chosen: root.notebook.practising
            enabled: root.notebook.loaded
            onClicked: root.show(true)
        }
        Way {
            objectName: "notes"
            visible: root.practice
            text: "Notizen"
            symbol: "note.text"
            checkable: true
            chosen: !root.notebook.practising
            enabled: root.notebook.loaded
            onClicked: root.show(false)
        }
    }
    VelariPlate {
        x: root.compact ? 0 : parent.width + VelariGap.control
        y: root.compact ? parent.height + VelariGap.control : Math.round((parent.height - height) / 2)
        width: name.width + 2 * VelariInset.panel
        height: name.height + 2 * VelariInset.panel
        radius: height / 2
        visible: root.hint !== ""
        color: VelariTheme.opaqueGlass

        Text {
            id: name

            objectName: "hint"
            anchors.centerIn: parent
            text: root.hint
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: VelariTypography.detailEmphasis
            Accessible.ignored: true
        }
    }
}
