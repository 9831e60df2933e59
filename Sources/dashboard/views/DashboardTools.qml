import QtQuick
import VelariUI
import Tavvel

// The few tools for the whole dashboard: at the top of a narrow window, beside the page in a wide one.
Item {
    id: root

    required property StudioAppearance appearance
    required property DashboardState dashboard
    required property DashboardPages pages
    required property bool horizontal
    required property bool arrangesHome // there are widgets for the board of the home page

    readonly property bool atHome: dashboard.page === DashboardPage.home
    readonly property alias arranging: layout.shown // the evaluations

    signal boardWanted // to arrange it
    signal projectNear // somebody may want a new one next
    signal projectBegun(string mode) // by the mode's name
    signal exitWanted // back to the entrance

    function beginProject() {
        modes.open()
    }
    // Where somebody who uses the keys had the board arranged.
    function returnToSettings() {
        if (LastInput.byKeys())
            settings.forceActiveFocus(Qt.OtherFocusReason)
    }

    implicitWidth: row.width + 2 * VelariInset.small
    implicitHeight: row.height + 2 * VelariInset.small

    VelariGlassPlate {
        anchors.fill: parent
        radius: Infinity
    }
    Grid {
        id: row

        anchors.centerIn: parent
        columns: root.horizontal ? 3 : 1
        spacing: root.horizontal ? VelariGap.caption : VelariGap.control

        DashboardTool {
            objectName: "newProject"
            visible: root.pages.quizTools
            text: "Neues Projekt"
            symbol: "plus"
            shortcut: "Ctrl+N"
            selected: modes.shown
            onClicked: modes.open()

            VelariPanelLoader {
                id: modes

                onLoaded: root.projectNear()

                StudioModeMenu {
                    beside: !root.horizontal
                    onChosen: name => root.projectBegun(name)
                }
            }
        }
        DashboardTool {
            id: settings

            objectName: "settings"
            text: root.pages.settingsTitle(root.dashboard.page)
            symbol: "gearshape"
            selected: looks.shown || layout.shown
            onClicked: {
                root.dashboard.settingsPresented = true
                looks.open() // again, where the second click of a double click was just closing it
            }

            VelariPanelLoader {
                id: looks

                wanted: root.dashboard.settingsPresented

                StudioAppearancePicker {
                    appearance: root.appearance
                    beside: !root.horizontal
                    visible: root.dashboard.settingsPresented
                    onClosed: root.dashboard.settingsPresented = false
                    more: VelariActionStyle {
                        objectName: "arrange"
                        visible: root.atHome ? root.arrangesHome : root.dashboard.page === DashboardPage.analytics
                        text: root.atHome ? "Dashboard bearbeiten" : "Analytics bearbeiten"
                        symbol: "square.grid.3x3"
                        onClicked: {
                            looks.item.close()
                            if (root.atHome)
                                root.boardWanted()
                            else
                                layout.open()
                        }
                    }
                }
            }
            VelariPanelLoader {
                id: layout

                Component.onCompleted: setSource("DashboardLayoutMenu.qml", {
                    beside: Qt.binding(() => !root.horizontal), dashboard: root.dashboard})
            }
        }
        Item {
            width: VelariSize.dashTool
            height: divider.height
            visible: !root.horizontal

            VelariDivider {
                id: divider

                anchors.horizontalCenter: parent.horizontalCenter
                width: 22
            }
        }
        DashboardTool {
            objectName: "exit"
            text: "Zur Eingangshalle"
            symbol: "rectangle.portrait.and.arrow.right"
            shortcut: "Ctrl+["
            onClicked: root.exitWanted()
        }
    }
}
