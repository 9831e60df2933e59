import QtQuick
import VelariUI
import Tavvel

// The towers taken over from the web service, as a list or as a rail of covers.
Column {
    id: root

    required property DashboardState dashboard
    property bool compact: false // in a narrow place
    property bool headed: true // otherwise its place tells what it shows
    property alias query: shown.query // shows only those that somebody looks for
    property alias mode: shown.mode
    property bool gallery: false // as covers, of which one at a time tells more

    readonly property TowerImport imported: TowerImports.of(dashboard)
    readonly property alias count: shown.count // of those that are shown

    spacing: VelariGap.tile

    TowerList {
        id: shown

        gradual: !root.gallery
        dashboard: root.dashboard
    }

    component Wide: VelariText {
        width: parent.width
        color: VelariTheme.muted
        font: VelariTypography.body
        wrapMode: Text.Wrap
    }

    Wide {
        visible: !root.gallery && root.headed
        text: root.count > 0 ? "Brindor · Import" : "Server-Tower"
        color: VelariTheme.text
        font: VelariTypography.pageLabel

        Accessible.role: Accessible.Heading
    }
    Wide {
        visible: root.count === 0
        leftPadding: root.headed ? 0 : VelariInset.panel
        text: "Lade unter Analytics eine Katalogseite, um Versionen, Status und Spielzahlen nach Tower zu vergleichen."
    }
    Wide {
        visible: text !== "" && root.count > 0
        text: root.imported.gap
        color: VelariTheme.warning
    }
    Repeater {
        model: root.gallery ? null : shown

        Loader {
            id: row

            required property var tower // a TowerEntry

            width: root.width
            asynchronous: true // all at once would hold up the window
            sourceComponent: Column {
                spacing: root.spacing

                TowerDetails {
                    width: parent.width
                    dashboard: root.dashboard
                    tower: row.tower
                    compact: root.compact
                }
                VelariDivider {
                    width: parent.width
                }
            }
        }
    }
    DashboardRail {
        id: rail

        width: parent.width
        visible: root.gallery && root.count > 0
        title: "Brindor · Import"
        model: root.gallery ? shown : null
        delegate: DashboardPoster {
            id: poster

            required property int index
            required property var tower // a TowerEntry

            objectName: "tower " + tower.id
            width: rail.cardWidth
            height: ListView.view.height
            dashboard: root.dashboard
            image: tower.motif
            remote: tower.cover
            title: tower.title
            detail: tower.summary
            reachable: index === rail.current
            onClicked: details.open()

            VelariPopover {
                id: details

                padding: VelariInset.page
                contentItem: TowerDetails {
                    implicitWidth: (VelariSize.analyticsPanel - 2 * VelariInset.page) * Math.max(Surroundings.textScale, 1)
                    dashboard: root.dashboard
                    tower: poster.tower
                    compact: true
                }
            }
        }
    }
}
