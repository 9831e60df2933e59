import QtQuick
import Tavvel
import VelariUI

// Leads to the page of all projects.
VelariActionStyle {
    required property DashboardActions actions

    objectName: "all projects"
    text: "Alle Kreationen"
    symbol: "arrow.up.right"
    onClicked: actions.pageWanted(DashboardPage.projects)
}
