import QtQuick
import Tavvel
import VelariUI

// The folders of the study desk, on glass beside the page.
FocusScope {
    id: root

    required property NotebookWorkspace notebook

    signal closed()
    signal picked() // a page was opened

    VelariPopupSurface {
        anchors.fill: parent
        visible: !VelariTheme.appearance.light
        onPaper: !root.notebook.practising
    }
    VelariGlassBackdrop { // the inks of its folders are made for dark glass: a light studio has none of its own
        anchors.fill: parent
        visible: VelariTheme.appearance.light
        lift: 1

        VelariPlate {
            anchors.fill: parent
            color: StudyPaper.glass
            line: Qt.alpha(StudyPaper.surface, 0.2)
        }
    }
    MouseArea { // the page below takes no clicks
        anchors.fill: parent
        acceptedButtons: Qt.AllButtons // a right one would open the menu of a sketch there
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
