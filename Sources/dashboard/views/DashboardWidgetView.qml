import QtQuick
import VelariUI
import Tavvel

// One of the dashboard's own widgets, on the page of evaluations or on the board of the home page.
Loader {
    id: root

    required property int kind // of DashboardWidgetKind
    required property DashboardActions actions
    property real room: 0 // the height that it should fit; 0 leaves it as high as it wants to be
    property bool arranging: false // its user moves it about, under its name
    property real making: arranging ? 1 : 0 // room for that name

    readonly property DashboardState dashboard: actions.dashboard

    sourceComponent: {
        switch (kind) {
        case DashboardWidgetKind.featured: return featured
        case DashboardWidgetKind.creations: return creations
        case DashboardWidgetKind.covers: return covers
        case DashboardWidgetKind.questions: return questions
        case DashboardWidgetKind.ratings: return ratings
        case DashboardWidgetKind.towers: return towers
        }
        return null
    }

    component Hint: VelariText {
        leftPadding: root.arranging ? VelariInset.panel : 0
        color: VelariTheme.muted
        font: VelariTypography.body
        wrapMode: Text.Wrap
    }

    Component {
        id: featured

        DashboardHero {
            actions: root.actions
            arranging: root.arranging
            making: root.making
            height: Math.max(implicitHeight, root.room)
        }
    }
    Component {
        id: creations

        Column {
            DashboardRail {
                id: rail

                width: parent.width
                visible: projects.count > 0
                title: "Deine Kreationen"
                room: root.room
                headed: !root.arranging
                expands: true
                onExpanded: root.actions.pageWanted(DashboardPage.projects)
                model: DashboardProjects {
                    id: projects

                    dashboard: root.dashboard
                }
                delegate: ProjectPoster {
                    required property int index

                    width: rail.cardWidth
                    height: ListView.view.height
                    actions: root.actions
                    reachable: index === rail.current
                }
            }
            Hint {
                width: parent.width
                visible: root.dashboard.loaded && projects.count === 0
                text: "Gespeicherte Projekte erscheinen hier."
            }
        }
    }
    Component {
        id: covers

        Column {
            readonly property bool empty: all.count === 0

            DashboardProjects {
                id: all

                dashboard: root.dashboard
            }
            CoverRail {
                width: parent.width
                visible: !parent.empty
                room: root.room
                headed: !root.arranging
                actions: root.actions
            }
            Hint {
                width: parent.width
                visible: parent.empty
                text: "Für die Coverauswahl brauchst du ein gespeichertes Projekt."
            }
        }
    }
    Component {
        id: questions

        QuestionCountsPanel {
            dashboard: root.dashboard
            headed: !root.arranging
        }
    }
    Component {
        id: ratings

        TowerRatings {
            towers: TowerImports.of(root.dashboard)
            headed: !root.arranging
        }
    }
    Component {
        id: towers

        DashboardTowers {
            dashboard: root.dashboard
            headed: !root.arranging
            compact: width < 680
        }
    }
}
