import QtQuick
import VelariUI
import Tavvel

// The commands for a board that is being arranged, in one line where there is room.
Item {
    id: root

    required property WidgetBoardController board

    readonly property WidgetEditing editing: board.editing
    readonly property real room: width - 2 * (VelariInset.panel + VelariInset.field)
    readonly property bool oneLine: commands.implicitWidth + ending.implicitWidth + 2 * VelariGap.group + 1 <= room

    // Keys that nothing else on the dashboard has taken.
    function press(event: var) {
        if (event.isAutoRepeat && event.key !== Qt.Key_Z) // it may be held since it closed a sheet or let go of a widget
            return
        if (event.key === Qt.Key_Escape && board.landing.columns > 0)
            board.letGo() // only of the widget that is being dragged
        else if (event.key === Qt.Key_Escape)
            editing.end()
        else if (event.key === Qt.Key_Return || event.key === Qt.Key_Enter)
            board.finish()
        else if (event.key === Qt.Key_Z && event.modifiers === Qt.ControlModifier)
            editing.step(true)
        else if (event.key === Qt.Key_Z && event.modifiers === (Qt.ControlModifier | Qt.ShiftModifier))
            editing.step(false)
        else
            return
        event.accepted = true
    }

    implicitHeight: groups.height + 2 * VelariInset.field

    MouseArea { // clicks beside the buttons aren't meant for the widgets below
        anchors.fill: plate
    }
    VelariGlassPlate {
        id: plate

        anchors.fill: groups
        anchors.margins: -VelariInset.field

        VelariPlate { // the board goes on below it
            anchors.fill: parent
            z: -1
            radius: parent.radius
            color: VelariTheme.opaqueGlass
        }
    }
    Grid {
        id: groups

        anchors.centerIn: parent
        columns: root.oneLine ? 3 : 1
        columnSpacing: VelariGap.group
        rowSpacing: VelariGap.compact
        horizontalItemAlignment: Grid.AlignHCenter
        verticalItemAlignment: Grid.AlignVCenter

        Row {
            id: commands

            spacing: VelariGap.compact

            VelariActionStyle {
                objectName: "widgets"
                text: "Widgets"
                symbol: "plus"
                help: "Widget-Katalog öffnen"
                onClicked: root.editing.presenting = true
            }
            VelariActionStyle {
                objectName: "layouts"
                text: "Layouts"
                symbol: "rectangle.3.group"
                onClicked: root.editing.layoutsOpen = true
            }
            VelariActionStyle {
                objectName: "undo"
                text: "Rückgängig"
                symbol: "arrow.uturn.backward"
                iconOnly: true
                enabled: root.editing.canUndo
                onClicked: root.editing.step(true)
            }
            VelariActionStyle {
                objectName: "redo"
                text: "Wiederholen"
                symbol: "arrow.uturn.forward"
                iconOnly: true
                enabled: root.editing.canRedo
                onClicked: root.editing.step(false)
            }
            VelariPlainButton {
                id: more

                objectName: "layoutOptions"
                anchors.verticalCenter: parent.verticalCenter
                implicitWidth: VelariSize.widgetHandle
                implicitHeight: VelariSize.widgetHandle
                text: "Layoutoptionen"
                symbol: "ellipsis.circle"
                iconOnly: true
                ink: VelariTheme.action
                onClicked: options.open()

                VelariMenu {
                    id: options

                    VelariMenuItem {
                        objectName: "restoreBoard"
                        text: "Standardlayout wiederherstellen"
                        onTriggered: root.board.restore()
                    }
                    VelariMenuItem {
                        objectName: "tidyBoard"
                        text: "Platzsparend anordnen"
                        onTriggered: root.board.tidy()
                    }
                }
            }
        }
        Rectangle {
            width: VelariSize.hairline
            height: VelariGap.compactPage
            visible: root.oneLine
            color: Qt.alpha(VelariTheme.muted, 0.32)
        }
        Row {
            id: ending

            spacing: VelariGap.compact

            VelariActionStyle {
                objectName: "cancelBoard"
                text: "Abbrechen"
                onClicked: root.editing.end()
            }
            VelariActionStyle {
                objectName: "finishBoard"
                text: "Fertig"
                symbol: "checkmark"
                onClicked: root.board.finish()
            }
        }
    }
}
