import QtQuick
import VelariUI
import Tavvel

// What can be done with a project.
VelariPlainButton {
    id: control

    required property DashboardActions actions
    required property var project // a DashboardProject

    implicitWidth: VelariSize.dashAction
    implicitHeight: VelariSize.dashAction
    text: "Optionen für " + project.title
    help: ""
    symbol: "ellipsis"
    iconOnly: true
    onClicked: {
        menu.active = true
        menu.item.open()
    }

    Loader {
        id: menu

        active: false
        sourceComponent: VelariMenu {
            parent: control

            VelariMenuItem {
                text: "Bearbeiten"
                symbol: "pencil"
                onTriggered: control.actions.projectWanted(control.project.id)
            }
            VelariMenuItem {
                objectName: "feature"
                visible: control.actions.features
                height: visible ? implicitHeight : 0
                text: "Im Dashboard hervorheben"
                symbol: "rectangle.inset.filled"
                onTriggered: {
                    control.actions.dashboard.setFocused(control.project.id)
                    control.actions.pageWanted(DashboardPage.home)
                }
            }
            CoverMenu {
                actions: control.actions
                project: control.project
            }
            VelariMenuItem {
                objectName: "share"
                text: "Teilen"
                symbol: "square.and.arrow.up"
                onTriggered: {
                    control.actions.dashboard.setFocused(control.project.id)
                    control.actions.sharingWanted()
                }
            }
            VelariMenuItem {
                objectName: "draft"
                visible: draft.offeredFor(control.project)
                height: visible ? implicitHeight : 0
                text: "Entwurfsdaten exportieren …"
                symbol: "doc.badge.arrow.up"
                onTriggered: control.actions.draftWanted(control.project)

                TowerDraft {
                    id: draft
                }
            }
            VelariMenuItem {
                text: "Im Dateimanager zeigen"
                symbol: "folder"
                onTriggered: control.actions.showFolder(control.project.id)
            }
        }
    }
}
