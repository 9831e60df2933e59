import QtQuick
import Tavvel
import VelariUI

// What a widget does with the user's projects. Without any, it helps to begin the first.
WidgetView {
    id: root

    readonly property bool begins: widget === "modes"
    readonly property bool empty: projects.count === 0
    readonly property bool waits: empty && !dashboard.loaded && dashboard.error === ""

    DashboardProjects {
        id: projects

        dashboard: root.dashboard
    }

    VelariSpinner {
        visible: !root.begins && root.waits
        text: "Projekte laden …"
    }
    VelariText {
        objectName: "no projects"
        width: parent.width
        visible: !root.begins && root.empty && !root.waits
        text: root.dashboard.unreadable > 0 || root.dashboard.error !== "" ? "Keine lesbaren Projekte gefunden."
                                                                           : "Noch keine lokalen Projekte."
        color: VelariTheme.muted
        font: VelariTypography.body
        wrapMode: Text.Wrap
    }
    Loader {
        width: parent.width
        visible: active
        active: root.begins || root.empty && !root.waits
        sourceComponent: ProjectShortcuts {
            actions: root.actions
        }
    }
    Loader {
        width: parent.width
        visible: active
        active: !root.begins && !root.empty
        sourceComponent: {
            switch (root.widget) {
            case "recent": return recent
            case "progress": return progress
            case "finder": return finder
            case "projectStats": return comparison
            }
            return null
        }
    }

    Component {
        id: recent

        RecentProjects {
            actions: root.actions
            all: projects.count
        }
    }
    Component {
        id: progress

        ProjectQuestionTarget {
            actions: root.actions
        }
    }
    Component {
        id: finder

        ProjectFinder {
            actions: root.actions
            page: root.page
        }
    }
    Component {
        id: comparison

        ProjectComparison {
            actions: root.actions
            all: projects.count
        }
    }
}
