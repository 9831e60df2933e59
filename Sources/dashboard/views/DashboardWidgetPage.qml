import QtQuick
import VelariUI
import Tavvel

// The widgets of the home page or of the evaluations, beside each other as far as there is room.
Flow {
    id: root

    required property DashboardActions actions
    required property real screenHeight // of the whole dashboard
    property alias analytics: widgets.analytics // the page of evaluations, or else the home page
    property bool arranging: false // their user arranges them now

    readonly property DashboardState dashboard: actions.dashboard

    spacing: VelariGap.dashboardSections
    move: Transition {
        enabled: root.arranging

        VelariAnimation {
            motion: VelariMotion.contentChange
            properties: "x,y"
        }
    }

    Repeater {
        model: DashboardWidgets {
            id: widgets

            dashboard: root.dashboard
            narrow: root.width < room || Surroundings.accessibilityText
        }

        Loader {
            id: place

            required property var widget // a DashboardWidgetEntry

            width: Math.floor((root.width + root.spacing) * widget.span / 6 - root.spacing)
            sourceComponent: {
                switch (widget.kind) {
                case DashboardWidgetKind.featured: return featured
                case DashboardWidgetKind.creations: return creations
                case DashboardWidgetKind.covers: return covers
                case DashboardWidgetKind.questions: return questions
                case DashboardWidgetKind.ratings: return ratings
                case DashboardWidgetKind.towers: return towers
                }
                return null
            }

            Rectangle {
                z: 1
                anchors.fill: parent
                visible: root.arranging
                radius: VelariTheme.radius
                color: "transparent"
                border.width: VelariStroke.outline
                border.color: Qt.alpha(VelariTheme.action, VelariAlpha.editOutline)
            }
        }
    }

    component Hint: Text {
        textFormat: Text.PlainText
        color: VelariTheme.muted
        font: VelariTypography.body
        wrapMode: Text.Wrap
    }

    Component {
        id: featured

        DashboardHero {
            actions: root.actions
            height: Math.max(implicitHeight, 300, Math.min(root.screenHeight * 0.46, 440))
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
        }
    }
    Component {
        id: ratings

        TowerRatings {
            towers: TowerImports.of(root.dashboard)
        }
    }
    Component {
        id: towers

        DashboardTowers {
            dashboard: root.dashboard
            compact: width < 680
        }
    }
}
