import QtQuick
import Tavvel

// The studio's covers for the featured project, to try one after the other.
DashboardRail {
    id: root

    required property DashboardActions actions

    title: "Cover wechseln"
    model: DashboardCovers {
        shown: root.actions.dashboard.featured.image
    }
    delegate: DashboardPoster {
        required property int index
        required property var cover // a DashboardCoverEntry

        objectName: cover.name
        width: root.cardWidth
        height: ListView.view.height
        dashboard: root.actions.dashboard
        image: cover.url
        title: cover.title
        detail: "Als Cover verwenden"
        reachable: index === root.current
        onClicked: root.actions.chooseCover(cover.name, root.actions.dashboard.featured.id)
    }
}
