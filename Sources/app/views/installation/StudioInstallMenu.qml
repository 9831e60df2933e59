import QtQuick
import VelariUI
import Tavvel

// The button for what concerns the program itself: its updates, or its installation while it runs from elsewhere. It
// also tells news of both, wherever the user is.
VelariPlainButton {
    id: root

    required property StudioInstallCommands installation
    required property StudioUpdates updates

    text: "Tavvel"
    symbol: "ellipsis"
    iconOnly: true
    help: menu.visible ? "" : "Installation und Updates"
    horizontalPadding: VelariInset.small
    visible: installation.available || updates.available
    onClicked: menu.open()

    Accessible.name: "Installation und Updates"

    component Leave: VelariMenuItem {
        text: "Tavvel beenden"
        shortcutText: "Strg+Q"
        onTriggered: root.Window.window.close()
    }

    readonly property VelariMenu menu: updates.available ? updateMenu : installMenu

    // The menu closes with each choice, and opens again to tell that the studio is installed.
    function install(): void {
        installation.install()
        Qt.callLater(() => {
            if (installation.problem === "") // which may be told by now, and would lie below the menu
                installMenu.open()
        })
    }

    VelariMenu {
        id: installMenu

        objectName: "installing"

        VelariMenuItem {
            text: root.installation.title
            enabled: root.installation.enabled
            shortcutText: "Strg+Alt+U"
            onTriggered: root.install()
        }
        Leave {}
    }
    VelariMenu {
        id: updateMenu

        VelariMenuItem {
            text: "Nach Updates suchen …"
            enabled: root.updates.canCheck
            onTriggered: root.updates.check()
        }
        VelariMenuItem {
            text: "Automatisch nach Updates suchen"
            checkable: true
            checked: root.updates.automatic
            enabled: root.updates.obstacle === ""
            onTriggered: root.updates.automatic = !root.updates.automatic
        }
        VelariMenuNote {
            text: root.updates.obstacle
            visible: text !== ""
            height: visible ? implicitHeight : 0
        }
        Leave {}
    }
    Shortcut {
        sequence: "Ctrl+Alt+U"
        enabled: root.installation.enabled
        onActivated: root.install()
    }
    VelariAlert {
        objectName: "outcome"
        title: "Installation"
        message: root.installation.problem
        cancel: ""
        visible: root.installation.problem !== ""
        onAboutToShow: installMenu.close()
        onClosed: root.installation.problem = ""
    }
    VelariPanelLoader {
        wanted: root.updates.shown

        StudioUpdateSheet {
            visible: root.updates.shown
            step: root.updates.step
            installedVersion: root.updates.installedVersion
            newVersion: root.updates.newVersion
            problem: root.updates.problem
            progress: root.updates.progress
            onLoadWanted: root.updates.load()
            onRestartWanted: root.updates.restart()
            onDismissed: {
                if (root.updates.shown)
                    root.updates.dismiss()
            }
        }
    }
}
