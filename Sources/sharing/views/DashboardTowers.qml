import QtQuick
import VelariUI
import Tavvel

// The towers taken over from the web service, as a list or as a rail of covers.
Column {
    id: root

    required property DashboardState dashboard
    property bool compact: false // in a narrow place
    property bool headed: true // otherwise its place tells what it shows
    property var matches // those to show; all of them when undefined
    property bool gallery: false // as covers, of which one at a time tells more

    readonly property TowerImport imported: TowerImports.of(dashboard)
    readonly property var towers: matches ?? imported.towers // of TowerEntry

    spacing: VelariGap.tile

    component Wide: Text {
        width: parent.width
        color: VelariTheme.muted
        font: VelariTypography.body
        wrapMode: Text.Wrap
    }

    Wide {
        visible: !root.gallery && root.headed
        text: root.imported.towers.length > 0 ? "Brindor · Import" : "Server-Tower"
        color: VelariTheme.text
        font: VelariTypography.pageLabel

        Accessible.role: Accessible.Heading
        Accessible.name: text
    }
    Wide {
        visible: root.imported.towers.length === 0
        text: "Lade unter Analytics eine Katalogseite, um Versionen, Status und Spielzahlen nach Tower zu vergleichen."
    }
    Wide {
        visible: text !== "" && root.imported.towers.length > 0
        text: root.imported.gap
        color: VelariTheme.warning
    }
    Repeater {
        model: root.gallery ? [] : root.towers

        Column {
            id: row

            required property var modelData // a TowerEntry

            width: root.width
            spacing: root.spacing

            TowerDetails {
                width: parent.width
                dashboard: root.dashboard
                tower: row.modelData
                compact: root.compact
            }
            VelariDivider {
                width: parent.width
            }
        }
    }
    DashboardRail {
        id: rail

        width: parent.width
        visible: root.gallery && root.towers.length > 0
        title: "Brindor · Import"
        model: root.gallery ? root.towers : []
        delegate: DashboardPoster {
            id: poster

            required property int index
            required property var modelData // a TowerEntry

            objectName: "tower " + modelData.id
            width: rail.cardWidth
            height: ListView.view.height
            dashboard: root.dashboard
            image: modelData.motif
            remote: modelData.cover
            title: modelData.title
            detail: modelData.summary
            reachable: index === rail.current
            onClicked: details.open()

            VelariPopover {
                id: details

                padding: VelariInset.page
                contentItem: TowerDetails {
                    implicitWidth: (VelariSize.analyticsPanel - 2 * VelariInset.page) * Math.max(Surroundings.textScale, 1)
                    dashboard: root.dashboard
                    tower: poster.modelData
                    compact: true
                }
            }
        }
    }
}
