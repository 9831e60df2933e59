import QtQuick
import VelariUI

// One of the accounts, and what can be done with it.
Item {
    id: root

    required property var account // a LocalAccount
    required property bool active // the one in use

    signal selected()
    signal renamed()
    signal archived()
    signal restored()

    implicitHeight: actions.height + VelariGap.control + VelariStroke.outline

    VelariLabel {
        anchors.left: parent.left
        anchors.right: actions.left
        anchors.rightMargin: VelariGap.regular
        anchors.verticalCenter: actions.verticalCenter
        text: root.account.name
        symbol: root.active ? "checkmark.circle.fill" : root.account.archived ? "archivebox" : "person.circle"

        Accessible.role: Accessible.StaticText
        Accessible.name: root.active ? text + ", aktiv" : root.account.archived ? text + ", archiviert" : text
    }
    Row {
        id: actions

        anchors.right: parent.right
        spacing: VelariGap.regular

        Text {
            anchors.verticalCenter: parent.verticalCenter
            visible: root.active
            text: "Aktiv"
            color: VelariTheme.muted
            font: VelariTypography.body
        }
        VelariActionStyle {
            objectName: "restore " + root.account.name
            visible: root.account.archived
            text: "Wiederherstellen"
            onClicked: root.restored()

            Accessible.description: root.account.name
        }
        VelariActionStyle {
            objectName: "select " + root.account.name
            visible: !root.active && !root.account.archived
            text: "Wechseln"
            onClicked: root.selected()

            Accessible.description: root.account.name
        }
        VelariActionStyle {
            objectName: "options " + root.account.name
            visible: !root.account.archived
            text: "Optionen"
            ink: VelariTheme.text
            onClicked: options.open()

            Accessible.description: root.account.name

            VelariMenu {
                id: options

                VelariMenuItem {
                    text: "Umbenennen"
                    onTriggered: root.renamed()
                }
                VelariMenuItem {
                    objectName: "archive " + root.account.name
                    visible: !root.active
                    height: visible ? implicitHeight : 0
                    text: "Archivieren"
                    onTriggered: root.archived()
                }
            }
        }
    }
    VelariDivider {
        anchors.bottom: parent.bottom
        width: parent.width
    }
}
