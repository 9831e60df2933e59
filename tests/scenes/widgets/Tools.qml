import QtQuick
import Samples
import Tavvel
import VelariUI

// The small tools on cards as large as `columns` and `rows` of a board make them: fresh, with something in them, or with
// lists whose data can't be read. `more` adds so many lines to each, as after years.
Rectangle {
    id: scene

    property int columns: 4
    property int rows: 4
    property real pitch: 90 // of the columns
    property bool used: true
    property bool spoiled: false
    property int more: 0

    readonly property string keys: "dashboard.tools.v1." + scope + "."
    readonly property string scope: "personal.own"
    readonly property DashboardState dashboard: studio.accounts.dashboard
    readonly property real edge: VelariInset.section - VelariInset.small // beside a tool, for the scroll bar, as on the board

    function fill() {
        notes.value = "Flaggen-Runde mit Tippfragen\nBilderrätsel: Brücken Europas\n\nMusik leiser stellen!"
        tasks.addTask("Arbeitsblätter kopieren")
        tasks.toggle(tasks.entries.data(tasks.entries.index(0, 0), Qt.UserRole).id)
        tasks.addTask("Gruppen für die Projektwoche einteilen und allen Eltern schreiben")
        tasks.addTask("Beamer ausleihen")
        appointments.addAppointment("Elternabend der 7b in der Aula", new Date(2026, 2, 12, 18, 30))
        appointments.addAppointment("Konferenz", new Date(2026, 2, 9, 14, 0))
        pool.source = "Anna\nMurat\nJonas\nSofía\nElif\nBen"
        pool.draw()
        for (let i = 0; i < more; ++i) {
            tasks.addTask("Aufgabe " + i)
            appointments.addAppointment("Termin " + i, new Date(2026, 3, 1 + i, 14, 0))
        }
        notes.value += "\nWas in dieser Stunde wichtig war".repeat(more)
        pool.source += "\nAnna Musterfrau".repeat(more)
        timer.start()
    }

    color: VelariTheme.base
    Component.onCompleted: {
        if (spoiled)
            spoiledTasks.value = "unreadable"
        else if (used)
            fill()
        cards.active = true
    }

    SampleStudio {
        id: studio
    }
    DashboardActions {
        id: dashboardActions

        dashboard: scene.dashboard
    }
    AccountChoice {
        id: spoiledTasks

        dashboard: scene.dashboard
        key: scene.keys + "tasks"
        initial: ""
    }
    AccountChoice {
        id: notes

        dashboard: scene.dashboard
        key: scene.keys + "notes"
        initial: ""
    }
    ToolListController {
        id: tasks

        dashboard: scene.dashboard
        key: scene.keys + "tasks"
    }
    ToolListController {
        id: appointments

        dashboard: scene.dashboard
        key: scene.keys + "agenda"
    }
    ToolDrawController {
        id: pool

        surroundings: Surroundings
        dashboard: scene.dashboard
        key: scene.keys + "picker"
    }
    ToolTimerController {
        id: timer

        surroundings: Surroundings
        dashboard: scene.dashboard
        key: scene.keys + "timer"
    }

    component Card: VelariGlassPlate {
        id: card

        property alias tool: view.content
        readonly property alias page: view

        width: scene.columns * scene.pitch - VelariGap.widgetGrid
        height: scene.rows * VelariSize.widgetPitch - VelariGap.widgetGrid

        VelariScrollView {
            id: view

            anchors.fill: parent
            anchors.margins: VelariInset.section
            anchors.topMargin: 50
            anchors.rightMargin: VelariInset.small
        }
    }

    Loader {
        id: cards

        anchors.fill: parent
        active: false
        sourceComponent: Flow {
            padding: 20
            spacing: VelariGap.widgetGrid

            Card {
                tool: ToolNotes { widget: "notes"; scope: scene.scope; actions: dashboardActions; width: parent.width - scene.edge }
            }
            Card {
                id: taskCard

                tool: ToolList { page: taskCard.page; widget: "tasks"; scope: scene.scope; actions: dashboardActions; width: parent.width - scene.edge }
            }
            Card {
                id: agendaCard

                tool: ToolList { page: agendaCard.page; widget: "agenda"; scope: scene.scope; actions: dashboardActions; width: parent.width - scene.edge }
            }
            Card {
                tool: ToolDraw { widget: "picker"; scope: scene.scope; actions: dashboardActions; width: parent.width - scene.edge }
            }
            Card {
                tool: ToolCountdown { widget: "timer"; scope: scene.scope; actions: dashboardActions; width: parent.width - scene.edge }
            }
        }
    }
}
