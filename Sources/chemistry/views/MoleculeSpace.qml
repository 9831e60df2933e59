import QtQuick
import Tavvel
import VelariUI

// A molecule to be looked at from all sides, and a metal complex to be built in space.
Rectangle {
    id: root

    required property MoleculeSpaceController space

    property bool symbols: true // of the atoms
    property bool expanded: true // the complex can be changed

    readonly property real step: Math.PI / 8 // of a turn by key or button
    readonly property bool failed: !space.shown && space.problem !== ""

    signal closed() // back to the drawing
    signal edited(var draft) // a CoordinationDraft, or undefined when it was taken away

    // Without a model the keyboard would rest on nothing.
    function explain(): void {
        if (!failed)
            return
        Surroundings.announce(space.problem)
        if (scene.focus)
            draw.forceActiveFocus(LastInput.byKeys() ? Qt.TabFocusReason : Qt.OtherFocusReason)
    }

    color: VelariTheme.base
    onFailedChanged: Qt.callLater(explain)

    CoordinationController {
        id: complex

        draft: root.space.draft
        onEdited: draft => {
            root.space.draft = draft
            root.space.hasDraft = true
            root.edited(draft)
        }
    }
    Row {
        id: tools

        x: VelariInset.page
        y: VelariInset.label + VelariSize.windowControlHeight + VelariGap.regular // below the buttons of the window
        spacing: VelariGap.regular

        VelariActionStyle {
            id: sources

            objectName: "sources"
            visible: !root.space.student
            text: "3D-Modelle"
            symbol: "cube"
            onClicked: menu.open()

            VelariMenu {
                id: menu

                component Example: VelariMenuItem {
                    required property int number
                    required property string modelData

                    text: modelData
                    checkable: true
                    checked: root.space.example === number
                    onTriggered: root.space.showExample(number)
                }

                VelariMenuItem {
                    visible: root.space.hasStructure
                    height: visible ? implicitHeight : 0
                    text: "Eigene Struktur"
                    checkable: true
                    checked: root.space.onStructure
                    onTriggered: root.space.showStructure()
                }
                VelariMenuItem {
                    text: root.space.hasDraft ? "Eigenen Metallkomplex öffnen" : "Metallkomplex bauen"
                    checkable: true
                    checked: root.space.onDraft
                    onTriggered: {
                        root.expanded = true
                        root.space.showDraft()
                    }
                }
                VelariMenuHeading {
                    text: "Achsen und Helices"
                }
                Repeater {
                    model: root.space.helices

                    Example {
                        required property int index

                        number: index
                    }
                }
                VelariMenuHeading {
                    text: "Metallkomplexe"
                }
                Repeater {
                    model: root.space.complexes

                    Example {
                        required property int index

                        number: index + root.space.helices.length
                    }
                }
            }
        }
        VelariActionStyle {
            objectName: "ligands"
            visible: root.space.onDraft
            text: root.expanded ? "Einklappen" : "Liganden"
            symbol: "sidebar.left"
            help: "Werkzeugleiste umschalten"
            onClicked: root.expanded = !root.expanded
        }
        VelariActionStyle {
            objectName: "symbols"
            text: root.symbols ? "Symbole ausblenden" : "Symbole anzeigen"
            symbol: "textformat"
            enabled: root.space.shown
            onClicked: root.symbols = !root.symbols
        }
    }
    Column {
        id: header

        anchors.top: tools.bottom
        anchors.topMargin: 9
        x: VelariInset.page
        width: root.width - 2 * VelariInset.page
        visible: root.space.shown
        spacing: VelariGap.caption

        component Line: TextEdit { // can be copied
            width: header.width
            readOnly: true
            selectByMouse: true
            activeFocusOnPress: false
            textFormat: TextEdit.PlainText
            wrapMode: TextEdit.Wrap
            horizontalAlignment: TextEdit.AlignHCenter
            selectionColor: VelariTheme.action

            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }

        Line {
            text: root.space.title
            color: VelariTheme.text
            font: VelariTypography.pageTitle
        }
        Line {
            text: root.space.formula
            color: VelariTheme.muted
            font: VelariTypography.body
        }
        VelariText {
            width: header.width
            text: (root.space.onStructure ? "Eine mögliche Konformation" : "Idealisiertes Modell")
                  + "   ·   Zum Drehen ziehen oder Pfeiltasten verwenden"
            color: VelariTheme.muted
            font: VelariTypography.detail
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
        }
        VelariActionStyle {
            objectName: "axes"
            anchors.horizontalCenter: parent.horizontalCenter
            visible: root.space.axes.length > 0
            text: root.space.axes.length === 1 ? root.space.axes[0] : "Achsen prüfen (%1)".arg(root.space.axes.length)
            symbol: "axis.arrow"
            onClicked: axes.open()

            VelariMenu {
                id: axes

                Repeater {
                    model: root.space.axes

                    VelariMenuItem {
                        required property string modelData

                        text: modelData
                    }
                }
            }
        }
    }
    CoordinationPanel {
        id: panel

        objectName: "coordination"
        anchors.top: header.bottom
        anchors.topMargin: 9
        anchors.bottom: controls.top
        anchors.bottomMargin: 9
        x: VelariInset.page
        visible: root.space.onDraft && root.expanded
        complex: complex
        onRemoved: {
            root.space.leaveDraft()
            root.edited(undefined)
        }
    }
    MoleculeScene {
        id: scene

        objectName: "scene"
        anchors.top: header.bottom
        anchors.topMargin: 9
        anchors.bottom: controls.top
        anchors.bottomMargin: 9
        anchors.left: panel.visible ? panel.right : parent.left
        anchors.right: parent.right
        visible: root.space.shown
        space: root.space
        symbols: root.symbols
        focus: true
        activeFocusOnTab: true
        Keys.onLeftPressed: root.space.turn(-root.step, 0)
        Keys.onRightPressed: root.space.turn(root.step, 0)
        Keys.onUpPressed: root.space.turn(0, -root.step)
        Keys.onDownPressed: root.space.turn(0, root.step)

        Accessible.role: Accessible.Graphic
        Accessible.name: "3D-Modell " + root.space.title
        Accessible.description: root.space.spoken
        Accessible.focusable: true

        VelariFocusRing {
            control: scene
            controlRadius: VelariTheme.radius
            anchors.margins: VelariInset.compact // the model reaches to the edges of the window
        }
        TapHandler {
            onTapped: scene.forceActiveFocus(Qt.MouseFocusReason)
        }
        DragHandler {
            target: null
            dragThreshold: 10
            onActiveTranslationChanged: {
                if (active)
                    root.space.preview(Qt.point(activeTranslation.x, activeTranslation.y), 1)
            }
            onActiveChanged: {
                if (active)
                    return
                root.space.endGesture()
                scene.forceActiveFocus(Qt.MouseFocusReason)
            }
        }
        PinchHandler {
            target: null
            onActiveScaleChanged: {
                if (active)
                    root.space.preview(Qt.point(0, 0), activeScale)
            }
            onActiveChanged: {
                if (!active)
                    root.space.endGesture()
            }
        }
    }
    Column {
        anchors.centerIn: parent
        width: Math.min(760, parent.width - 2 * VelariInset.page)
        visible: !root.space.shown
        spacing: VelariGap.control

        VelariSpinner {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: root.space.problem === ""
        }
        VelariIcon {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: root.space.problem !== ""
            symbol: "cube.transparent"
            font: VelariTypography.heading
        }
        VelariText {
            width: parent.width
            text: root.space.problem === "" ? "Räumliche Struktur wird berechnet …" : root.space.problem
            color: VelariTheme.text
            font: VelariTypography.body
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
        }
        VelariActionStyle {
            id: draw

            objectName: "draw"
            anchors.horizontalCenter: parent.horizontalCenter
            visible: root.failed
            text: "In 2D bearbeiten"
            onClicked: root.closed()
        }
    }
    Item {
        id: controls

        readonly property bool narrow: back.width + turns.width + zoom.width + 4 * VelariGap.control > width

        anchors.bottom: parent.bottom
        anchors.bottomMargin: VelariInset.page
        x: VelariInset.page
        width: root.width - 2 * VelariInset.page
        height: narrow ? turns.height + 9 + zoom.height : Math.max(turns.height, zoom.height)

        VelariActionStyle {
            id: back

            objectName: "back"
            anchors.bottom: parent.bottom
            anchors.bottomMargin: (zoom.height - height) / 2
            text: "Zurück zu 2D"
            symbol: "arrow.left"
            onClicked: root.closed()
        }
        Item {
            id: turns

            anchors.horizontalCenter: parent.horizontalCenter
            width: buttons.width + 2 * VelariInset.small
            height: buttons.height + 2 * VelariInset.edge

            VelariGlassPlate {
                anchors.fill: parent
            }
            Row {
                id: buttons

                anchors.centerIn: parent

                component Turn: VelariPlainButton {
                    property real yaw: 0
                    property real pitch: 0

                    implicitWidth: VelariSize.paletteControl
                    implicitHeight: VelariSize.paletteControl
                    iconOnly: true
                    enabled: root.space.shown
                    opacity: enabled ? 1 : 0.45
                    onClicked: root.space.turn(yaw * root.step, pitch * root.step)
                }

                Turn {
                    text: "Nach links"
                    symbol: "arrow.left"
                    yaw: -1
                }
                Turn {
                    text: "Nach oben"
                    symbol: "arrow.up"
                    pitch: -1
                }
                Turn {
                    text: "Nach unten"
                    symbol: "arrow.down"
                    pitch: 1
                }
                Turn {
                    text: "Nach rechts"
                    symbol: "arrow.right"
                    yaw: 1
                }
            }
        }
        CreatorCameraControls {
            id: zoom

            anchors.right: parent.right
            anchors.bottom: parent.bottom
            enabled: root.space.shown
            zoom: root.space.zoom
            minimumZoom: 0.25
            maximumZoom: 5
            overviewHelp: "Ansicht zurücksetzen"
            onZoomedOut: root.space.zoomBy(1 / 1.25)
            onZoomedIn: root.space.zoomBy(1.25)
            onOverview: root.space.reset()
        }
    }
}
