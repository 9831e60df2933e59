import QtQuick
import Samples
import Tavvel
import VelariUI

// The home of an account: with how many projects, on which page (home, projects, analytics), and with how many towers from
// the web.
Rectangle {
    id: scene

    property int projects: 12
    property int towers: 0
    property string page: "home"
    property string person: "Anna Seghers"
    property bool asList: false
    property bool learner: false // to whom learning comes first
    property string widgets // on the board, by their ids, or "all"; it is as it begins without them

    color: VelariTheme.base
    Component.onCompleted: {
        if (learner)
            studio.beginLearning()
        if (widgets !== "")
            studio.fillBoard(widgets === "all" ? [] : widgets.split(" "))
        studio.projects = projects
        if (towers > 0)
            studio.towers = towers
        studio.accounts.rename(studio.accounts.active, person)
        studio.accounts.dashboard.page = DashboardPage[page]
        list.value = asList
    }

    SampleStudio {
        id: studio
    }
    AccountChoice {
        id: list

        dashboard: studio.accounts.dashboard
        key: "dashboard.projects.list"
        initial: false
    }
    StudioBackdrop {
        anchors.fill: parent
        home: true
    }
    StudioDashboard {
        anchors.fill: parent
        accounts: studio.accounts
        appearance: studio.appearance
        dashboard: studio.accounts.dashboard
    }
}
