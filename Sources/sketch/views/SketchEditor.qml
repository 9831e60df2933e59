import QtQuick
import QtQuick.Layouts
import Tavvel
import VelariUI

// A private page to sketch on, in the whole window. Whoever shows it listens to `closed` of the workspace.
FocusScope {
    id: root

    required property SketchWorkspace workspace
    property real corner: 0 // width of what the window shows at its top right

    readonly property bool editable: workspace.loaded && !workspace.saving
    readonly property FormulaSession formula: workspace.formula
    readonly property bool building: workspace.subject === SketchWorkspace.Chemistry && !workspace.moving
    readonly property rect covered: workspace.trying ? tray.frame : substances.frame // where no ring can be put down

    // Geometry and rings drop what was begun before the workspace goes a step back.
    function goBack() {
        if (geometry.active && geometry.busy) {
            geometry.drop()
            return
        }
        const subject = workspace.subject
        workspace.escape()
        if (workspace.subject !== subject)
            hand.forceActiveFocus() // the tools that had the keyboard have gone
    }
    // Return takes the formula a step on, wherever the keyboard is.
    function takeReturn(key: int): bool {
        if (key !== Qt.Key_Return && key !== Qt.Key_Enter || !panel.visible || !editable)
            return false
        if (formula.phase === FormulaSession.Selecting && formula.selected)
            workspace.recognize()
        else if ((formula.phase === FormulaSession.Review || formula.phase === FormulaSession.Failed) && formula.usable)
            workspace.insertFormula()
        else
            return false
        return true
    }
    function takeKey(key: int): bool {
        if (takeReturn(key))
            return true
        if (!rings.active)
            return false
        if (key === Qt.Key_Return || key === Qt.Key_Enter || key === Qt.Key_Space)
            rings.enter()
        else if (key === Qt.Key_Left || key === Qt.Key_Up)
            rings.step(-1)
        else if (key === Qt.Key_Right || key === Qt.Key_Down)
            rings.step(1)
        else
            return false
        return true
    }

    component WayOut: VelariPlainButton { // at the bottom of the page
        y: parent.height - height - VelariInset.page
        implicitHeight: VelariSize.backHeight
        horizontalPadding: VelariInset.card
        font: VelariTypography.action
        radius: height / 2

        background: VelariPopupSurface {
            radius: Infinity
        }
    }

    Component.onCompleted: forceActiveFocus()
    Keys.onEscapePressed: goBack() // unless whatever has the keyboard wants the key for itself
    Keys.onPressed: event => event.accepted = takeReturn(event.key)

    Binding {
        target: root.workspace
        property: "viewport"
        value: Qt.size(root.width, root.height)
    }
    Rectangle {
        anchors.fill: parent
        color: VelariTheme.base

        MouseArea { // keeps the pointer from what lies below
            anchors.fill: parent
            acceptedButtons: Qt.AllButtons
            hoverEnabled: true
            onWheel: wheel => wheel.accepted = true
        }
    }
    VelariPinch {
        enabled: !root.workspace.space
        onPinched: (way, factor, anchor) => root.workspace.pinch(way, factor, anchor)
    }
    GeometryController {
        id: geometry

        workspace: root.workspace
    }
    RingController {
        id: rings

        workspace: root.workspace
        onTaken: hand.forceActiveFocus()
    }

    Item { // all but the view in space, which covers it
        anchors.fill: parent
        visible: !root.workspace.space

        SketchSheet {
            objectName: "sheet"
            anchors.fill: parent
            squared: true
            ink: root.workspace.strokes
            draft: root.workspace.draft
            origin: root.workspace.origin
            zoom: root.workspace.zoom
        }
        GeometryLayer {
            anchors.fill: parent
            geometry: geometry
            visible: !root.workspace.trying && (geometry.active || geometry.steps > 0)
        }
        RingLayer {
            anchors.fill: parent
            rings: rings
            visible: rings.shown && (rings.active || rings.rings > 0)
        }
        Rectangle { // around the handwriting that is to be read
            // A frame that no hand has drawn touches the outer strokes, and would hide a 1.
            readonly property real distance: root.formula.automatic ? VelariInset.compact : 0

            x: root.workspace.frame.x - distance
            y: root.workspace.frame.y - distance
            width: root.workspace.frame.width + 2 * distance
            height: root.workspace.frame.height + 2 * distance
            visible: root.workspace.frame.width > 0 || root.workspace.frame.height > 0
            color: Qt.alpha(VelariTheme.sky, 0.1)
            border.width: 1
            border.color: VelariTheme.sky
        }
        SketchHand {
            id: hand

            objectName: "hand"
            anchors.fill: parent
            focus: true
            enabled: root.editable && !(root.building && root.workspace.molecular)
            step: VelariGap.dotPitch * root.workspace.zoom
            taps: geometry.active && !geometry.drags
            onPressed: place => geometry.active ? geometry.press(place) : rings.active ? rings.hover(place, root.covered) : root.workspace.press(place)
            onMoved: place => geometry.active ? geometry.drag(place) : rings.active ? rings.hover(place, root.covered) : root.workspace.drag(place)
            onReleased: place => geometry.active ? geometry.release(place) : rings.active ? rings.click(place, root.covered) : root.workspace.release()
            onTakenBack: geometry.active ? geometry.takeBack() : rings.active ? rings.leave() : root.workspace.takeBack()
            onHovered: place => {
                if (rings.active)
                    rings.hover(place, root.covered)
            }
            onGone: {
                if (rings.active)
                    rings.leave()
            }
            Keys.onPressed: event => event.accepted = root.takeKey(event.key)

            Accessible.role: Accessible.Canvas
            Accessible.name: "Blatt"
            Accessible.description: rings.active ? "Mit Pfeiltasten auswählen und mit Eingabe einsetzen."
                                                 : "Mit Pfeiltasten zielen, mit Leertaste drücken und loslassen."
        }
        SketchPointer {
            hand: hand
        }
        Loader {
            anchors.fill: parent
            active: root.workspace.molecular

            sourceComponent: MoleculeLayer {
                id: drawn

                active: root.building && root.editable
                zoom: root.workspace.zoom
                offset: Qt.point(root.workspace.origin.x - width / 2, root.workspace.origin.y - height / 2)
                molecule: MoleculeController {
                    sheet: root.workspace.molecule
                    target: root.workspace.trying ? root.workspace.model : undefined
                    onEdited: sheet => root.workspace.setMolecule(sheet)
                }

                Connections { // what was said of a molecule isn't true of the one in its place
                    target: root.workspace

                    function onReplaced(): void {
                        drawn.molecule.select()
                    }
                }
            }
        }
        SketchPalette {
            id: palette

            x: VelariInset.railLeading
            anchors.verticalCenter: parent.verticalCenter
            workspace: root.workspace
            room: root.height
            enabled: root.editable
            onTaken: hand.forceActiveFocus()
        }
        GeometryPalette {
            x: VelariInset.railClearance + VelariGap.inlineGap
            anchors.verticalCenter: parent.verticalCenter
            visible: geometry.active
            geometry: geometry
            room: root.height
            onTaken: hand.forceActiveFocus()
        }
        GeometryDecisions {
            anchors.horizontalCenter: parent.horizontalCenter
            y: root.height - height - VelariInset.railClearance
            width: Math.min(implicitWidth, root.width - 2 * VelariInset.railClearance)
            visible: geometry.active
            geometry: geometry
        }
        SubstancePanel {
            id: substances

            x: VelariInset.railClearance + VelariGap.caption
            anchors.verticalCenter: parent.verticalCenter
            visible: root.building && !root.workspace.trying
            enabled: root.editable
            workspace: root.workspace
            rings: rings
            sheet: root
            room: root.height
        }
        RingTray {
            id: tray

            anchors.horizontalCenter: parent.horizontalCenter
            y: root.height - height - VelariInset.railClearance
            visible: rings.active && root.workspace.trying
            rings: rings
            sheet: root
            room: root.width - 2 * VelariInset.railClearance
        }
        RingStatus {
            readonly property real start: root.workspace.trying ? VelariInset.railClearance : substances.x + substances.width + VelariGap.regular
            readonly property real end: root.width - VelariInset.railClearance
            readonly property bool fits: end - start >= 140 * Surroundings.textScale // else once the substances are folded

            x: Math.round((start + end - width) / 2)
            y: VelariInset.railClearance
            width: Math.min(implicitWidth, end - start)
            visible: rings.active && fits
            rings: rings
        }
        SketchHeader {
            id: header

            y: VelariInset.label
            width: root.width
            corner: root.corner
            workspace: root.workspace
            enabled: !root.workspace.saving
        }
        SketchFormulaPanel {
            id: panel

            readonly property rect frame: root.workspace.frame
            readonly property bool beside: !root.formula.expanded && frame.width > 0
            readonly property real below: frame.y + frame.height + VelariInset.card
            readonly property real above: frame.y - VelariInset.card - height
            readonly property bool fitsBelow: beside && below + height < root.height - 56
            readonly property bool fitsAbove: beside && above > 56
            readonly property real end: root.width - width - VelariInset.card

            x: fitsBelow || fitsAbove ? Math.min(Math.max(frame.x + (frame.width - width) / 2, VelariInset.railClearance), end) : end
            y: Math.round(fitsBelow ? below : fitsAbove ? above : (root.height - height) / 2)
            visible: root.workspace.formulasShown && root.formula.phase !== FormulaSession.Idle && !root.workspace.marking
            workspace: root.workspace
            enabled: root.editable
            onVisibleChanged: {
                if (!visible && activeFocus)
                    hand.forceActiveFocus()
            }
        }
        WayOut {
            id: back

            objectName: "back"
            x: VelariInset.page
            text: root.workspace.trying ? "Zur Vorlage" : "Zurück"
            symbol: "arrow.left"
            enabled: !root.workspace.saving
            onClicked: root.workspace.leave()
        }
        WayOut {
            readonly property string reason: "Diese Skizze wurde an zwei Stellen zugleich geändert."

            objectName: "otherVersion"
            x: back.x + back.width + VelariGap.regular
            visible: root.workspace.parted && !root.workspace.trying
            text: "Andere Fassung zeigen"
            iconOnly: header.narrow
            help: (iconOnly ? text + ": " : "") + reason
            symbol: "doc.on.doc"
            enabled: !root.workspace.saving
            onClicked: root.workspace.changeVersion()

            Accessible.description: reason
        }
        CreatorCameraControls {
            x: root.width - width - VelariInset.page
            y: root.height - height - VelariInset.page
            zoom: root.workspace.zoom
            minimumZoom: 0.25
            maximumZoom: 5
            overviewHelp: "Ansicht zurücksetzen"
            onZoomedOut: root.workspace.zoomTo(zoom / 1.25)
            onZoomedIn: root.workspace.zoomTo(zoom * 1.25)
            onOverview: root.workspace.fitView()
        }
    }
    Loader {
        id: space

        property bool used: false // it has had the keyboard, and gives it back

        anchors.fill: parent
        active: root.workspace.space
        onLoaded: {
            used = true
            forceActiveFocus()
        }
        onActiveChanged: {
            if (!active && used)
                palette.spaceOpener.forceActiveFocus()
        }

        sourceComponent: MoleculeSpace {
            space: MoleculeSpaceController {
                sheet: root.workspace.spatial
                student: root.workspace.trying
                hasDraft: root.workspace.hasComplex
                draft: root.workspace.metalComplex
            }
            onClosed: root.workspace.space = false
            onEdited: draft => root.workspace.setComplex(draft)
        }
    }

    VelariAlert {
        objectName: "discard"
        title: "Skizze verwerfen?"
        confirm: "Verwerfen"
        cancel: "Weiterzeichnen"
        destructive: true
        visible: root.workspace.asking
        onConfirmed: root.workspace.discard()
        onClosed: root.workspace.asking = false
    }
    VelariAlert {
        objectName: "task"
        title: "Aufgabe für die Schülerprobe"
        message: "Beschreibe die Struktur in maximal 180 Zeichen. In der Probe bleibt deine Zeichnung verborgen."
        confirm: "Testen"
        confirmEnabled: root.workspace.instructionFits
        visible: root.workspace.editingTask
        fields: VelariTextField {
            objectName: "instruction"
            Layout.fillWidth: true
            focus: true
            text: root.workspace.instruction
            placeholderText: "Aufgabenstellung"
            onTextEdited: root.workspace.instruction = text
        }
        onConfirmed: root.workspace.startTrial()
        onClosed: root.workspace.closeTask()
    }
}
