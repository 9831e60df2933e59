import QtQuick
import QtQuick.Templates as T
import Tavvel
import VelariUI

// The tools of a sketch page in a column: what one works on, with what, and the way back and forth.
Item {
    id: root

    required property SketchWorkspace workspace
    property real room: 1000 // the height of the view that it stands in

    property real length: column.height // of all its tools
    property bool used: false // until then its tools are only taking their places

    readonly property alias spaceOpener: spaceButton

    readonly property FormulaSession formula: workspace.formula
    readonly property bool drawing: workspace.subject === SketchWorkspace.Drawing
    readonly property list<color> inks: [VelariTheme.apricot, VelariTheme.sky, VelariTheme.orchid, VelariTheme.lagoon, VelariTheme.rose]

    signal taken // a tool, for the sheet

    implicitWidth: VelariSize.railButton + 2 * VelariInset.compact
    implicitHeight: Math.min(length, Math.max(room - 148, 76)) + 2 * VelariInset.compact

    Behavior on length { // it stays in the middle, and mustn't jump away from the pointer
        enabled: root.used

        VelariAnimation {
            motion: VelariMotion.contentChange
        }
    }

    component Tool: EditorRailIcon {
        hint: text
        checkable: true
        checked: active
    }
    component SubjectButton: Tool {
        property int subject

        active: root.workspace.subject === subject && !root.workspace.moving
        onClicked: {
            root.used = true
            root.workspace.select(active ? SketchWorkspace.Drawing : subject)
        }
    }

    VelariPopupSurface {
        anchors.fill: parent
    }
    VelariScrollView {
        id: list

        readonly property real outset: VelariInset.focusOutset // room for the focus ring

        anchors.fill: parent
        anchors.margins: VelariInset.compact - outset
        contentHeight: column.height + 2 * outset
        T.ScrollBar.vertical.policy: T.ScrollBar.AlwaysOff

        Column {
            id: column

            x: list.outset
            y: list.outset
            spacing: VelariGap.inlineGap

            SubjectButton {
                objectName: "geometry"
                subject: SketchWorkspace.Geometry
                visible: !root.workspace.trying && root.workspace.geometryShown
                symbol: "triangle"
                text: "Geometrie"
                ink: VelariTheme.sky
            }
            SubjectButton {
                objectName: "chemistry"
                subject: SketchWorkspace.Chemistry
                visible: !root.workspace.trying && root.workspace.chemistryShown
                symbol: "hexagon"
                text: "Chemiebaukasten"
                ink: VelariTheme.apricot
            }
            SubjectButton {
                objectName: "freehand"
                subject: SketchWorkspace.Drawing
                visible: !root.drawing && !root.workspace.trying
                symbol: "pencil.tip"
                text: "Freihand"
                ink: VelariTheme.orchid
            }
            Tool {
                id: spaceButton

                objectName: "space"
                visible: root.workspace.subject === SketchWorkspace.Chemistry
                symbol: "cube"
                text: "3D-Modell öffnen"
                checkable: false
                ink: VelariTheme.sky
                onClicked: root.workspace.space = true
            }
            Tool {
                objectName: "move"
                visible: !root.drawing
                symbol: "hand.raised"
                text: "Blatt verschieben"
                ink: VelariTheme.rose
                active: root.workspace.moving
                onClicked: root.workspace.moving = !root.workspace.moving
            }
            Repeater {
                model: root.drawing ? root.workspace.drawingTools : []

                Tool {
                    required property var modelData
                    required property int index

                    objectName: modelData.name
                    symbol: modelData.symbol
                    text: modelData.name
                    ink: root.inks[index]
                    active: root.formula.resting && root.workspace.tool === index
                    onClicked: {
                        root.workspace.tool = index
                        root.taken()
                    }
                }
            }
            Tool {
                objectName: "formulaTool"
                visible: root.drawing && root.workspace.formulasShown
                symbol: "function"
                text: "Formel erkennen oder Graph zeichnen"
                ink: VelariTheme.iris
                active: !root.formula.resting
                onClicked: root.workspace.toggleFormula()
            }
            VelariDivider {
                anchors.horizontalCenter: parent.horizontalCenter
                width: VelariSize.railDivider
                visible: root.drawing
            }
            Tool {
                objectName: "ink"
                visible: root.drawing
                symbol: "circle.fill"
                text: "Farbe wechseln"
                checkable: false
                ink: [VelariTheme.text, VelariTheme.sky, VelariTheme.orchid, VelariTheme.apricot, VelariTheme.success][root.workspace.ink]
                onClicked: root.workspace.changeInk()

                Accessible.description: ["Standard", "Himmelblau", "Orchidee", "Aprikose", "Grün"][root.workspace.ink]
            }
            Tool {
                objectName: "thick"
                visible: root.drawing
                symbol: "lineweight"
                text: "Dicker Stift"
                hint: "Strichstärke"
                ink: VelariTheme.lime
                active: root.workspace.thick
                onClicked: root.workspace.thick = !root.workspace.thick
            }
            Tool {
                objectName: "undo"
                symbol: "arrow.uturn.backward"
                text: "Rückgängig"
                checkable: false
                shortcut: "Ctrl+Z"
                enabled: root.workspace.canUndo
                opacity: enabled ? 1 : 0.4
                onClicked: root.workspace.step(true)
            }
            Tool {
                objectName: "redo"
                symbol: "arrow.uturn.forward"
                text: "Wiederholen"
                checkable: false
                shortcut: "Ctrl+Shift+Z"
                enabled: root.workspace.canRedo
                opacity: enabled ? 1 : 0.4
                onClicked: root.workspace.step(false)
            }
        }
    }
}
