import QtQuick
import Tavvel
import VelariUI

// All that floats above the board: what is shown of its state comes in through the properties, and what the author
// wants goes out through the signals. It fills the board and lets through whatever meets none of the controls.
Item {
    id: root

    property bool world: false // stages are checkpoints
    property real emergence: NaN // when the controls began to surface, in seconds of Surroundings.uptime; NaN: long ago

    property real zoom: 1
    signal zoomChosen(real factor) // nearer or farther by this factor
    signal overview()

    property bool crowded: false // an opened card reaches between the controls at the lower edge
    property bool selecting: false // as of a CreatorSelectionTool, like the next two
    property int selectedCount: 0
    property bool canGroup: false
    property bool bundling: false // questions are gathering: nothing can be added and nobody can leave
    signal selectionToggled()
    signal grouped()

    property string category // of questions, whose catalogue is open
    property bool opening: false // a card opens or closes, and nothing can be added
    property var addQuestion: kind => false // as `add` of a CreatorCategoryRail
    signal categoryChosen(string category)

    property bool fromDashboard: true // as of a CreatorReturnButton
    property bool importing: false
    property bool returning: false // the board is being left
    signal returned()

    property bool branching: false // a further way out of a stage is being drawn
    property alias information: bar.data // the bar at the top; it takes the width of its parent

    /// What the dots of the board make room for, in the order in which it surfaces.
    readonly property list<CreatorSurfacingControl> surfaces: [entrance, camera, rail.railSurface, rail.catalogSurface, selection, bar]

    // Larger text takes room as a narrower board does.
    readonly property real room: width / Math.max(Surroundings.textScale, 1)
    readonly property bool compact: room < 700
    readonly property bool narrow: room < 630
    readonly property bool stacked: selecting && room < 920 // the picking stands above the other controls

    property real now: 0

    component Surfacing: CreatorSurfacingControl {
        startedAt: root.emergence
        now: root.now
        z: 3
        width: childrenRect.width
        height: childrenRect.height
    }

    FrameAnimation {
        running: root.now < root.emergence + bar.duration
        onTriggered: root.now = Surroundings.uptime()
    }

    Surfacing {
        id: bar

        place: CreatorSurfacingControl.Information
        anchors.horizontalCenter: parent.horizontalCenter
        y: root.narrow ? 36 : VelariInset.label // below the buttons of the window, where there is no room beside them
        width: Math.min(root.width - 2 * (root.narrow ? VelariInset.panel : VelariInset.toolbarClearance), VelariSize.noticeWidth)
    }
    CreatorCategoryRail {
        id: rail

        anchors.fill: parent
        z: 5
        category: root.category
        startedAt: root.emergence
        now: root.now
        available: !root.bundling && !root.opening
        add: root.addQuestion
        onCategoryChosen: category => root.categoryChosen(category)
    }
    Surfacing {
        id: entrance

        place: CreatorSurfacingControl.Entrance
        x: VelariInset.page
        y: root.height - height - VelariInset.page

        CreatorReturnButton {
            objectName: "return"
            fromDashboard: root.fromDashboard
            importing: root.importing
            iconOnly: root.compact
            enabled: !root.returning && !root.importing && !root.bundling
            onClicked: root.returned()
        }
    }
    Surfacing {
        id: selection

        readonly property bool above: !root.selecting && root.crowded // the way back: beside it there is the card
        readonly property bool aside: !root.selecting && (root.compact || root.crowded)

        place: CreatorSurfacingControl.Selection
        x: above ? entrance.x
           : aside ? entrance.x + entrance.width + VelariGap.regular
           : Math.max(Math.round((root.width - width) / 2), VelariInset.railClearance)
        y: root.height - height - (root.stacked || above ? VelariInset.selectionClearance : VelariInset.page)

        CreatorSelectionTool {
            selecting: root.selecting
            count: root.selectedCount
            canGroup: root.canGroup
            bundling: root.bundling
            compact: selection.aside
            room: root.width - VelariInset.railClearance - VelariInset.page
            world: root.world
            onToggled: root.selectionToggled()
            onGrouped: root.grouped()
        }
    }
    Surfacing {
        id: camera

        place: CreatorSurfacingControl.Camera
        x: root.width - width - VelariInset.page
        y: root.height - height - VelariInset.page

        CreatorCameraControls {
            zoom: root.zoom
            overviewHelp: root.world ? "Alle Checkpoints in den Ausschnitt holen" : "Alle Etagen in den Ausschnitt holen"
            onZoomedOut: root.zoomChosen(0.8)
            onZoomedIn: root.zoomChosen(1.25)
            onOverview: root.overview()
        }
    }
    VelariPlate {
        anchors.horizontalCenter: parent.horizontalCenter
        y: Math.max(VelariInset.branchNotice, bar.y + bar.height + VelariInset.label)
        z: 4
        visible: root.branching
        width: hint.width + 2 * VelariInset.field
        height: hint.height + 2 * VelariInset.field
        radius: height / 2
        color: VelariTheme.base

        VelariLabel {
            id: hint

            x: VelariInset.field
            y: VelariInset.field
            text: "Abzweig: Zieletage wählen · Esc zum Abbrechen"
            symbol: "arrow.triangle.branch"
            color: VelariTheme.action
            font: VelariTypography.action

            VelariNews.text: text
            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
    }
}
