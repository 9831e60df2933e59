import QtQuick
import Tavvel
import VelariUI

// The open page of a notebook beside its folders.
Item {
    id: root

    required property NotebookWorkspace notebook

    Item {
        id: head

        width: parent.width
        height: Math.max(subject.implicitHeight, secret.implicitHeight)

        VelariLabel {
            id: subject

            width: parent.width - secret.width - VelariGap.regular
            text: root.notebook.subject
            color: VelariTheme.muted
            font: VelariTypography.caption

            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
        VelariLabel {
            id: secret

            anchors.right: parent.right
            text: "Privat auf diesem Computer"
            symbol: "lock"
            iconOnly: fullWidth + subject.fullWidth + VelariGap.regular > head.width
            color: VelariTheme.muted
            font: VelariTypography.caption

            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
    }
    NotebookTitle {
        id: title

        notebook: root.notebook
        anchors.top: head.bottom
        anchors.topMargin: VelariGap.block
        width: parent.width
        font: VelariTypography.pageTitle
        onAccepted: notes.enter()
    }
    Item {
        anchors.top: title.bottom
        anchors.bottom: foot.top
        anchors.topMargin: VelariGap.block
        anchors.bottomMargin: VelariGap.block
        width: parent.width

        NotebookText {
            id: notes

            anchors.fill: parent
            visible: !root.notebook.drawing
            notebook: root.notebook
        }
        VelariActionStyle {
            objectName: "openDrawing"
            anchors.verticalCenter: parent.verticalCenter
            width: parent.width
            visible: root.notebook.drawing
            text: "Zeichenblatt öffnen"
            symbol: "pencil.tip"
            onClicked: root.notebook.openSketch()
        }
    }
    VelariActionRow {
        id: foot

        anchors.bottom: parent.bottom
        width: parent.width

        VelariActionStyle {
            objectName: "openSketch"
            visible: root.notebook.sketchable
            text: "Skizze öffnen"
            symbol: "pencil.tip"
            onClicked: root.notebook.openSketch()
        }
        VelariActionStyle {
            objectName: "link"
            visible: !root.notebook.linked
            enabled: root.notebook.project !== ""
            text: "Quiz verknüpfen"
            help: root.notebook.project || "Gib dem Projekt zuerst einen Namen."
            symbol: "link"
            onClicked: root.notebook.linkProject(true)
        }
        VelariLabel {
            width: Math.min(implicitWidth, 240)
            visible: root.notebook.linked
            text: root.notebook.link

            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
        VelariActionStyle {
            objectName: "unlink"
            visible: root.notebook.linked
            text: "Verknüpfung lösen"
            symbol: "link.badge.minus"
            onClicked: root.notebook.linkProject(false)
        }
    }
}
