import QtQuick
import QtQuick.Layouts
import VelariUI
import Tavvel

// All projects, to look through and to search: as covers, by mode, or as a list. Towers taken over from the web come after.
Column {
    id: root

    required property DashboardActions actions
    required property Flickable page // that scrolls
    required property bool compact // in a narrow window
    required property DashboardProjects found // what somebody looks for here, also after having been elsewhere

    readonly property DashboardState dashboard: actions.dashboard

    spacing: VelariGap.dashboardSections

    DashboardProjects {
        id: all

        dashboard: root.dashboard
    }
    AccountChoice {
        id: asList

        dashboard: root.dashboard
        key: "dashboard.projects.list"
        initial: false
    }

    RowLayout {
        width: parent.width
        spacing: VelariGap.group

        Item {
            Layout.fillWidth: true
            implicitHeight: field.height + 2 * VelariInset.label

            VelariGlassPlate {
                anchors.fill: parent
                focused: search.activeFocus
            }
            RowLayout {
                id: field

                x: VelariInset.panel
                anchors.verticalCenter: parent.verticalCenter
                width: parent.width - 2 * x
                spacing: VelariGap.regular

                VelariIcon {
                    symbol: "magnifyingglass"
                    color: VelariTheme.muted
                }
                VelariTextField {
                    id: search

                    objectName: "search"
                    Layout.fillWidth: true
                    plain: true
                    placeholderText: "Suchen"
                    text: root.found.query
                    onTextChanged: pause.restart()

                    Timer { // new rows take longer than a key may
                        id: pause

                        interval: 80
                        onTriggered: root.found.query = search.text
                    }
                }
                VelariPicker {
                    objectName: "mode"
                    values: [""].concat(StudioModes.all.map(mode => mode.name))
                    selected: root.found.mode
                    title: mode => mode === "" ? "Alle Modi" : mode
                    label: "Modus filtern"
                    onSelect: mode => root.found.mode = mode
                }
            }
        }
        VelariTabBar {
            objectName: "layout"
            values: [false, true]
            selected: asList.value
            iconsOnly: true
            title: list => list ? "Liste" : "Cover"
            symbol: list => list ? VelariSymbol.list : VelariSymbol.grid
            onSelect: list => asList.value = list
        }
    }
    Loader {
        width: parent.width
        sourceComponent: asList.value ? rows : rails
    }
    VelariText {
        objectName: "nothing"
        width: parent.width
        visible: root.dashboard.loaded && root.found.count === 0 && towers.count === 0
        text: all.count > 0 || root.found.query !== "" || root.found.mode !== "" ? "Keine passenden Projekte." : "Noch keine lokalen Projekte."
        color: VelariTheme.muted
        font: VelariTypography.body
        wrapMode: Text.Wrap

        VelariNews.text: text
    }
    DashboardTowers {
        id: towers

        width: parent.width
        visible: count > 0
        dashboard: root.dashboard
        compact: root.compact
        query: root.found.query
        mode: root.found.mode
        gallery: !asList.value
    }

    Component {
        id: rows

        ProjectRows {
            page: root.page
            actions: root.actions
            compact: root.compact
            model: root.found
        }
    }
    Component {
        id: rails

        Column {
            spacing: VelariGap.dashboardSections

            Repeater {
                model: StudioModes.all

                DashboardRail {
                    id: rail

                    required property var modelData // a StudioModeEntry

                    width: root.width
                    visible: projects.count > 0
                    title: modelData.name
                    model: DashboardProjects {
                        id: projects

                        dashboard: ["", rail.modelData.name].includes(root.found.mode) ? root.dashboard : null
                        query: root.found.query
                        mode: rail.modelData.name
                    }
                    delegate: ProjectPoster {
                        required property int index

                        width: rail.cardWidth
                        height: ListView.view.height
                        actions: root.actions
                        reachable: index === rail.current
                    }
                }
            }
        }
    }
}
