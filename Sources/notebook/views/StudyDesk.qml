import QtQuick
import Tavvel
import VelariUI

// The desk on which an account learns: a page of notes, its folders beside it, and practice in their place.
FocusScope {
    id: root

    required property NotebookWorkspace notebook
    property Component practice // what there is to practise; while it is `drawing`, the desk is squared

    property bool foldersShown: false

    readonly property bool wide: width >= 1074 && !Surroundings.accessibilityText
    readonly property real reserve: wide && foldersShown ? VelariSize.rulesWidth + 2 * VelariInset.card : 0
    readonly property bool compact: width < 760 || Surroundings.accessibilityText // open folders leave a wide desk as much
    readonly property bool practising: notebook.practising && practice !== null
    readonly property real clearance: VelariInset.railClearance // for the rail

    property bool practised: false // so the practice keeps its state from now on

    function closeFolders(): void {
        foldersShown = false
        rail.focusFolders()
    }

    Keys.onEscapePressed: event => {
        event.accepted = foldersShown
        if (foldersShown)
            closeFolders()
    }
    onCompactChanged: foldersShown = false
    onPractisingChanged: {
        practised = practised || practising
        if (practising ? page.activeFocus : exercise.activeFocus) // what is typed would go where nobody sees it
            (practising ? exercise : page).forceActiveFocus(Qt.OtherFocusReason)
    }

    // Who comes here has the keyboard on no control yet.
    Accessible.role: Accessible.Section
    Accessible.name: "Lernordner"

    Connections {
        target: root.notebook

        function onPageAdded(): void { // the folders would lie over it
            if (root.foldersShown && root.notebook.drawing)
                rail.focusFolders() // a written page takes the keyboard itself
            root.foldersShown = false
        }
    }

    Rectangle {
        anchors.fill: parent
        visible: !root.practising
        color: StudyPaper.surface
    }
    Loader {
        anchors.fill: parent
        active: root.practising
        sourceComponent: StudioBackdrop {
            SketchSurface {
                objectName: "squares"
                anchors.fill: parent
                visible: exercise.item !== null && exercise.item.drawing === true
                squared: true
                origin: Qt.point(width / 2, height / 2)
            }
        }
    }
    NotebookFailure {
        id: failure

        x: VelariInset.toolbarClearance
        y: VelariInset.wide + VelariInset.small
        width: parent.width - 2 * x
        notebook: root.notebook
        onPaper: !root.practising
        onRetried: root.notebook.save()
    }
    Item {
        id: desk

        y: failure.y + (failure.visible ? failure.height + VelariGap.control : 0)
        width: parent.width
        height: parent.height - y

        Item {
            id: content

            x: root.reserve
            width: parent.width - x
            height: parent.height

            FocusScope {
                id: page

                x: root.compact ? 0 : root.clearance
                y: root.compact ? root.clearance : 0
                width: parent.width - x
                height: parent.height - y
                visible: !root.practising

                StudyDeskPage {
                    anchors.fill: parent
                    visible: root.notebook.page !== ""
                    notebook: root.notebook
                    compact: root.compact
                }
                VelariActionStyle {
                    objectName: "firstFolder"
                    anchors.centerIn: parent
                    visible: root.notebook.loaded && root.notebook.page === ""
                    text: "Ordner anlegen"
                    symbol: "folder.badge.plus"
                    ink: StudyPaper.tint
                    ringInk: StudyPaper.ink
                    labelColor: StudyPaper.tint
                    onClicked: root.notebook.askForName()
                }
                VelariSpinner {
                    anchors.centerIn: parent
                    visible: !root.notebook.loaded && root.notebook.failure === ""
                    text: "Lernordner öffnen …"
                    color: StudyPaper.muted
                }
            }
            Loader {
                id: exercise

                objectName: "practice"
                anchors.fill: parent
                active: root.practice !== null && root.notebook.loaded && root.practised
                visible: root.practising
                sourceComponent: root.practice
            }
        }
        StudyDeskPanel {
            id: folders

            readonly property real shown: root.foldersShown ? 1 : 0
            property real presence: shown

            x: VelariInset.card + (root.compact ? 0 : root.clearance) - (Surroundings.reducedMotion ? 0 : (1 - presence) * width)
            y: VelariInset.card + (root.compact || root.practising ? root.clearance : 0) // below the tools of the practice
            width: Math.max(0, Math.min(VelariSize.rulesWidth, parent.width - 2 * VelariInset.card - (root.compact ? 0 : root.clearance)))
            height: parent.height - y - VelariInset.card
            visible: root.foldersShown || presence > 0
            enabled: root.foldersShown
            opacity: presence
            notebook: root.notebook
            onClosed: root.closeFolders()
            onPicked: {
                if (root.wide)
                    return
                if (activeFocus)
                    root.closeFolders()
                else
                    root.foldersShown = false
            }

            Behavior on presence {
                VelariAnimation {
                    motion: VelariMotion.detail
                }
            }
        }
        StudyDeskRail {
            id: rail

            x: VelariInset.card
            y: root.compact ? VelariInset.card : Math.round((parent.height - height) / 2)
            width: implicitWidth
            height: implicitHeight
            notebook: root.notebook
            compact: root.compact
            practice: root.practice !== null
            foldersShown: root.foldersShown
            onFoldersToggled: {
                root.foldersShown = !root.foldersShown
                if (root.foldersShown && beforeFolders && LastInput.byKeys()) // what comes next on the page may lie below them
                    folders.forceActiveFocus(Qt.TabFocusReason)
            }
            onViewChosen: {
                if (root.compact)
                    root.foldersShown = false
            }
        }
        VelariPlainButton { // leads to the copy of a scratch sheet
            objectName: "copied"
            anchors.bottom: parent.bottom
            anchors.bottomMargin: VelariInset.card
            anchors.horizontalCenter: parent.horizontalCenter
            padding: VelariInset.card
            visible: root.notebook.copied !== "" && root.notebook.hasFolder
            text: "Kopie in „" + root.notebook.subject + "“ öffnen"
            symbol: "doc.on.doc"
            radius: height / 2
            onClicked: root.notebook.openCopy()

            background: VelariPlate {
                radius: height / 2
                color: VelariTheme.opaqueGlass
            }

            Timer {
                id: leaving

                interval: 3000
                onTriggered: root.notebook.forgetCopy()
            }
            Connections {
                target: root.notebook

                function onCopiedChanged() {
                    if (root.notebook.copied !== "")
                        leaving.restart()
                }
            }
        }
    }
}
