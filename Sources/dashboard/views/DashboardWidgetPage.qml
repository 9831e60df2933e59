import QtQuick
import VelariUI
import Tavvel

// The evaluations, beside each other as far as there is room.
Flow {
    id: root

    required property DashboardActions actions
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
            dashboard: root.dashboard
            narrow: root.width < room || Surroundings.accessibilityText
        }

        DashboardWidgetView {
            id: place

            required property var widget // a DashboardWidgetEntry

            width: Math.floor((root.width + root.spacing) * widget.span / 6 - root.spacing)
            kind: widget.kind
            actions: root.actions

            VelariPlate {
                z: 1
                anchors.fill: parent
                visible: root.arranging
                radius: VelariTheme.radius
                color: "transparent"
                line: Qt.alpha(VelariTheme.action, VelariAlpha.editOutline)
            }
        }
    }
}
