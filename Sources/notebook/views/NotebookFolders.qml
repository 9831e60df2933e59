import QtQuick
import Tavvel
import VelariUI

// A notebook as it lies over the board: its folders beside the open page.
Rectangle {
    id: root

    required property NotebookWorkspace notebook

    property bool sidebar: true // the folders are shown

    readonly property real room: Math.min(240 * Math.max(1, Surroundings.textScale), width * 0.34)

    color: VelariTheme.smoke

    // Who comes here has the keyboard on no control yet.
    Accessible.role: Accessible.Section
    Accessible.name: "Lernordner"

    Item {
        id: head

        x: VelariInset.card
        y: VelariInset.card + VelariInset.large
        width: parent.width - 2 * x
        height: Math.max(ways.height, status.height)

        Row {
            id: ways

            spacing: VelariGap.control

            VelariActionStyle {
                objectName: "back"
                anchors.verticalCenter: parent.verticalCenter
                text: "Zurück"
                symbol: "chevron.left"
                onClicked: root.notebook.leave()
            }
            VelariActionStyle {
                objectName: "sidebar"
                anchors.verticalCenter: parent.verticalCenter
                text: root.sidebar ? "Leiste ausblenden" : "Alle Seiten"
                help: "Ordnerleiste umschalten"
                symbol: "sidebar.left"
                iconOnly: true
                onClicked: root.sidebar = !root.sidebar
            }
            Text {
                anchors.verticalCenter: parent.verticalCenter
                visible: head.width > 560
                text: "Lernordner"
                color: VelariTheme.text
                font: VelariTypography.heading

                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
        }
        Row {
            id: status

            anchors.right: parent.right
            spacing: VelariGap.control
            visible: root.notebook.loaded

            VelariText {
                objectName: "state"
                anchors.verticalCenter: parent.verticalCenter
                text: root.notebook.unsaved ? "Ungesichert" : "Gespeichert"
                color: VelariTheme.muted
                font: VelariTypography.caption
            }
            NotebookPageMenu {
                anchors.verticalCenter: parent.verticalCenter
                notebook: root.notebook
                folder: root.notebook.folder
                ink: VelariTheme.action
            }
        }
    }
    NotebookFailure {
        id: failure

        x: head.x
        anchors.top: head.bottom
        anchors.topMargin: visible ? VelariGap.block : 0
        width: head.width
        height: visible ? implicitHeight : 0
        notebook: root.notebook
        onRetried: root.notebook.leave()
    }
    Item {
        id: folders

        readonly property real shown: root.sidebar ? 1 : 0

        anchors.top: failure.bottom
        anchors.topMargin: VelariGap.block
        anchors.bottom: parent.bottom
        anchors.bottomMargin: VelariInset.card
        x: VelariInset.card - (1 - presence) * root.room
        width: root.room
        visible: presence > 0
        enabled: root.sidebar // or the search would go on taking keys
        opacity: presence

        property real presence: shown

        Behavior on presence {
            VelariAnimation {
                motion: VelariMotion.detail
            }
        }

        NotebookFolderList {
            anchors.fill: parent
            notebook: root.notebook
        }
    }
    Item {
        anchors.left: folders.right
        anchors.leftMargin: VelariGap.section * folders.presence
        anchors.right: parent.right
        anchors.rightMargin: VelariInset.card
        anchors.top: folders.top
        anchors.bottom: folders.bottom

        VelariSatinGlass {
            anchors.fill: parent
        }
        NotebookPageEditor {
            anchors.fill: parent
            anchors.margins: VelariInset.content
            visible: root.notebook.page !== ""
            notebook: root.notebook
        }
        VelariEmptyView {
            anchors.centerIn: parent
            width: Math.min(360, parent.width - 2 * VelariInset.content)
            visible: root.notebook.loaded && root.notebook.page === ""
            symbol: "books.vertical"
            title: "Deine privaten Lernunterlagen"
            message: "Lege ein Fach an und beginne mit deiner ersten Notiz."

            VelariActionStyle {
                objectName: "firstFolder"
                text: "Ordner anlegen"
                symbol: "folder.badge.plus"
                onClicked: root.notebook.askForName()
            }
        }
        VelariSpinner {
            anchors.centerIn: parent
            visible: !root.notebook.loaded && root.notebook.failure === ""
        }
    }
}
