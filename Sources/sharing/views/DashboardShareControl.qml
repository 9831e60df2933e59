import QtQuick
import VelariUI
import Tavvel

// Who is to get access to the featured project, and the button that changes that.
Row {
    id: root

    required property DashboardState dashboard
    required property bool offered // there are projects to share
    property bool labelled: false // with a word beside the symbol
    property int people: 1 // how many are shown at most

    readonly property var project: dashboard.featured // a DashboardProject

    function open() {
        panel.open()
    }

    visible: offered
    opacity: enabled ? 1 : 0.45
    spacing: VelariGap.group

    DashboardProjects {
        id: projects

        dashboard: root.dashboard
    }
    SharingPlan {
        id: plan

        dashboard: root.dashboard
        project: root.project.id
    }
    DashboardCollaborators {
        anchors.verticalCenter: parent.verticalCenter
        plan: plan
        limit: root.people
        visible: plan.count > 0 && root.people > 0
    }
    VelariPlainButton {
        id: button

        readonly property bool failed: plan.failure !== ""

        objectName: "sharing"
        visible: projects.count > 0
        implicitHeight: VelariSize.dashControl
        implicitWidth: root.labelled ? implicitContentWidth + 2 * VelariInset.tab : VelariSize.dashControl
        radius: height / 2
        text: root.labelled ? "Teilen" : "„" + root.project.title + "“ teilen"
        symbol: failed ? "exclamationmark.triangle" : VelariSymbol.share
        iconOnly: !root.labelled
        font: VelariTypography.label
        ink: failed ? VelariTheme.warning : VelariTheme.text
        help: panel.shown ? "" : failed ? plan.failure : "Freigaben für „" + root.project.title + "“ planen"
        background: VelariGlassPlate {
            radius: Infinity
            highlighted: button.hovered
        }
        onClicked: panel.open()

        Accessible.name: "„" + root.project.title + "“ teilen " + plan.failure

        VelariPanelLoader {
            id: panel

            Component.onCompleted: setSource("DashboardSharing.qml", {
                dashboard: root.dashboard, project: Qt.binding(() => root.project)})
        }
        Connections {
            target: panel.item

            function onClosed() {
                plan.reload()
            }
        }
    }
}
