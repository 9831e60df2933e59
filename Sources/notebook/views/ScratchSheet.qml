import QtQuick
import Tavvel
import VelariUI

// A small sheet of scratch paper that lies over its parent, where it can be moved, resized and drawn on.
VelariFloatingPanel {
    id: root

    required property var sheet // a TaskSheet
    property bool copies: false // it can be copied into a folder
    property string folder // the name of that folder; without one a copy asks for it

    signal raised() // the hand works on it
    signal edited(var sheet)
    signal copied()
    signal removed()

    function lay(x: real, y: real): void {
        raised()
        controller.lay(Qt.point(x, y), controller.extent)
    }

    anchor: controller.anchor
    extent: controller.extent
    onSettled: controller.lay(anchor, extent)

    component Tool: VelariPlainButton {
        width: VelariSize.learningAction
        height: VelariSize.learningAction
        iconOnly: true
        ink: StudyPaper.ink
        ringInk: StudyPaper.ink
        opacity: enabled ? 1 : 0.45
    }
    component Grip: DragHandler { // moves or resizes the panel
        signal pulled(point way)

        target: null
        dragThreshold: 0
        onActiveTranslationChanged: {
            if (active)
                pulled(Qt.point(activeTranslation.x, activeTranslation.y))
        }
        onActiveChanged: active ? root.raised() : root.settle()
    }

    ScratchSheetController {
        id: controller

        sheet: root.sheet
        paper: Qt.size(paper.width, paper.height)
        ink: StudyPaper.ink
        onEdited: sheet => root.edited(sheet)
    }
    VelariGlassBackdrop {
        anchors.fill: parent
        lift: root.held ? 1 : 0
    }
    VelariClip {
        anchors.fill: parent

        Rectangle {
            anchors.fill: parent
            color: StudyPaper.surface
        }
        Rectangle {
            width: parent.width
            height: head.height
            color: StudyPaper.ambient
        }
        Row {
            id: head

            x: VelariInset.small
            width: parent.width - 2 * x

            VelariPlainButton {
                id: handle

                objectName: "handle"
                width: parent.width - buttons.width
                height: VelariSize.learningAction
                horizontalPadding: VelariInset.label
                text: "Skizze " + controller.number
                symbol: "arrow.up.and.down.and.arrow.left.and.right"
                help: "Skizze verschieben"
                ink: StudyPaper.ink
                ringInk: StudyPaper.ink
                font: VelariTypography.label
                Keys.onMenuPressed: places.open()
                Keys.onReturnPressed: places.open()
                Keys.onEnterPressed: places.open()

                contentItem: VelariLabel {
                    text: handle.text
                    symbol: handle.symbol
                    color: handle.ink
                    font: handle.font
                }

                HoverHandler {
                    cursorShape: Qt.SizeAllCursor
                }
                Grip {
                    onPulled: way => root.move(way)
                }
                TapHandler {
                    acceptedButtons: Qt.RightButton
                    onTapped: places.popup()
                }
                VelariMenu {
                    id: places

                    VelariMenuItem {
                        text: "Links oben"
                        onTriggered: root.lay(0, 0)
                    }
                    VelariMenuItem {
                        text: "Rechts oben"
                        onTriggered: root.lay(1, 0)
                    }
                    VelariMenuItem {
                        text: "Links unten"
                        onTriggered: root.lay(0, 1)
                    }
                    VelariMenuItem {
                        text: "Rechts unten"
                        onTriggered: root.lay(1, 1)
                    }
                }
            }
            Row {
                id: buttons

                Tool {
                    objectName: "copySheet"
                    visible: root.copies
                    enabled: controller.drawn
                    text: root.folder === "" ? "Ordner für Kopie anlegen" : "Kopie in „" + root.folder + "“ ablegen"
                    symbol: "folder.badge.plus"
                    onClicked: root.copied()
                }
                Tool {
                    objectName: "undoStroke"
                    enabled: controller.drawn
                    text: "Letzten Strich entfernen"
                    symbol: "arrow.uturn.backward"
                    onClicked: controller.undo()
                }
                Tool {
                    objectName: "removeSheet"
                    text: "Skizze entfernen"
                    symbol: "xmark"
                    onClicked: controller.drawn ? question.open() : root.removed()
                }
            }
        }
        Item {
            id: paper

            y: head.height
            width: parent.width
            height: Math.max(0, parent.height - y)
            clip: true

            VelariInk {
                anchors.fill: parent
                lines: controller.lines
            }
            SketchHand {
                id: hand

                objectName: "paper"
                anchors.fill: parent
                activeFocusOnTab: true
                onPressed: place => {
                    root.raised()
                    controller.press(place)
                }
                onMoved: place => controller.drag(place)
                onReleased: place => controller.release(place)
                onTakenBack: controller.takeBack()

                Accessible.role: Accessible.Canvas
                Accessible.name: "Zeichenfläche der Skizze " + controller.number
            }
            SketchPointer {
                hand: hand
            }
        }
    }
    Repeater {
        model: [Qt.TopLeftCorner, Qt.TopRightCorner, Qt.BottomLeftCorner, Qt.BottomRightCorner]

        Item {
            id: corner

            required property int modelData

            readonly property bool onLeft: modelData === Qt.TopLeftCorner || modelData === Qt.BottomLeftCorner
            readonly property bool onTop: modelData === Qt.TopLeftCorner || modelData === Qt.TopRightCorner

            x: onLeft ? 0 : root.width - width
            y: onTop ? 0 : root.height - height
            width: 16
            height: 16

            HoverHandler {
                cursorShape: corner.onLeft === corner.onTop ? Qt.SizeFDiagCursor : Qt.SizeBDiagCursor
            }
            Grip {
                onPulled: way => root.resize(corner.modelData, way)
            }
        }
    }
    VelariAlert {
        id: question

        title: "Skizze entfernen?"
        confirm: "Entfernen"
        destructive: true
        onConfirmed: root.removed()
    }
}
