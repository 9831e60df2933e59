import QtQuick
import Tavvel
import VelariUI

// The folders of the study desk, on glass beside the page.
FocusScope {
    id: root

    required property NotebookWorkspace notebook

    signal closed()
    signal picked() // a page was opened

    Rectangle { // dark whatever appearance the studio has, as the inks of its folders are made for
        anchors.fill: parent
        radius: VelariTheme.radius
        color: StudyPaper.ink
    }
    VelariGlassRim {
        anchors.fill: parent
    }
    MouseArea { // the page below takes no clicks
        anchors.fill: parent
        hoverEnabled: true
        onWheel: wheel => wheel.accepted = true
    }
    Item {
        id: head

        x: VelariInset.card
        y: VelariInset.card
        width: parent.width - 2 * x
        height: Math.max(title.height, close.height)

        Text {
            id: title

            anchors.verticalCenter: parent.verticalCenter
            text: "Lernordner"
            color: StudyPaper.surface
            font: VelariTypography.sectionTitle

            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        VelariPlainButton {
            id: close

            objectName: "closeFolders"
            anchors.right: parent.right
            width: 28
            height: 28
            text: "Ordnerleiste schließen"
            symbol: "xmark"
            iconOnly: true
            ink: StudyPaper.surface
            ringInk: StudyPaper.surface
            onClicked: root.closed()
        }
    }
    NotebookFolderList {
        anchors.top: head.bottom
        anchors.topMargin: VelariGap.block
        anchors.bottom: parent.bottom
        anchors.bottomMargin: VelariInset.card
        x: VelariInset.card
        width: head.width
        focus: true
        notebook: root.notebook
        onPicked: root.picked()
    }
}
