import QtQuick
import Tavvel
import VelariUI

// The open page on the study desk: a sheet of paper with a title and notes, or with the way to its drawing.
Item {
    id: root

    required property NotebookWorkspace notebook
    property bool compact: false // there is little room

    readonly property real margin: compact ? VelariInset.card : VelariInset.header

    component Tool: VelariPlainButton { // a quiet capsule
        implicitHeight: VelariSize.learningAction
        horizontalPadding: VelariInset.card
        radius: height / 2
        ink: StudyPaper.tint
        ringInk: StudyPaper.ink
        font: VelariTypography.sectionTitle

        background: VelariPlate {
            radius: height / 2
            color: StudyPaper.ambient
        }
    }

    Item {
        id: head

        x: root.margin
        y: root.margin
        width: parent.width - 2 * x
        height: Math.max(subject.implicitHeight, add.height)

        VelariLabel {
            id: subject

            anchors.verticalCenter: parent.verticalCenter
            width: parent.width - add.width - VelariGap.regular
            text: root.notebook.subject
            symbol: "folder.fill"
            color: StudyPaper.tint
            font: VelariTypography.sectionTitle

            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
        NotebookPageMenu {
            id: add

            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            notebook: root.notebook
            folder: root.notebook.folder
            ink: StudyPaper.ink
            ringInk: StudyPaper.ink
        }
    }
    NotebookTitle {
        id: title

        notebook: root.notebook
        anchors.top: head.bottom
        anchors.topMargin: VelariGap.panel
        x: root.margin
        width: head.width
        ink: StudyPaper.ink
        placeholderTextColor: StudyPaper.muted
        selectionColor: StudyPaper.tint
        selectedTextColor: StudyPaper.surface
        font.family: VelariTypography.display.family
        font.pixelSize: VelariTypography.display.pixelSize
        font.weight: Font.DemiBold
        onAccepted: notes.enter()
    }
    Column {
        id: tools

        anchors.top: title.bottom
        anchors.topMargin: VelariGap.panel
        x: root.margin
        width: head.width
        spacing: VelariGap.panel

        Tool {
            objectName: "openSketch"
            visible: root.notebook.drawing || root.notebook.sketchable && !root.notebook.hasSheet
            text: "Zeichenblatt öffnen"
            symbol: "pencil.tip"
            onClicked: root.notebook.openSketch()
        }
        Rectangle {
            width: parent.width
            height: VelariStroke.outline
            visible: !root.notebook.drawing
            color: Qt.alpha(StudyPaper.ink, 0.14)
        }
        VelariLabel {
            objectName: "suggestion"
            width: parent.width
            visible: text !== "" && !root.notebook.drawing
            text: root.notebook.suggestion
            symbol: "lightbulb"
            color: StudyPaper.tint
            font: VelariTypography.pageLabel
            wrapMode: Text.Wrap

            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
    }
    Item {
        anchors.top: tools.bottom
        anchors.topMargin: VelariGap.panel
        anchors.bottom: parent.bottom
        anchors.bottomMargin: root.margin
        x: root.margin
        width: head.width
        visible: !root.notebook.drawing

        NotebookText {
            id: notes

            anchors.fill: parent
            notebook: root.notebook
            ink: StudyPaper.ink
            font: VelariTypography.page
        }
        Loader {
            anchors.fill: parent
            active: root.notebook.hasSheet
            sourceComponent: Item {
                ScratchSheet {
                    sheet: root.notebook.sheet
                    onEdited: sheet => root.notebook.sheet = sheet
                    onRemoved: root.notebook.removeSheet()
                }
            }
        }
    }
}
