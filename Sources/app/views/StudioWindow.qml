import QtQuick
import QtQuick.Templates as T
import VelariUI
import Tavvel

// The one window of the studio. It has no title bar: the studio draws its own controls. When a menu or a panel closes,
// this kind of window gives the keyboard back to what had it before.
T.ApplicationWindow {
    id: window

    required property StudioApplication application

    readonly property Item panels: T.Overlay.overlay

    title: "Tavvel"
    minimumWidth: root.minimumWidth
    minimumHeight: 430
    visible: true
    flags: Qt.Window | Qt.FramelessWindowHint
    color: root.panelOnly ? "transparent" : VelariTheme.base

    onMinimumWidthChanged: { // the next screen may need more than the one before
        if (visibility === Window.Windowed)
            width = Math.max(width, minimumWidth)
    }
    onClosing: close => {
        close.accepted = false
        application.exit.request()
    }

    Shortcut { // at the door nothing else closes the studio where the desktop shows around it
        sequence: "Ctrl+Q" // plain desktops have no StandardKey.Quit
        context: Qt.ApplicationShortcut
        onActivated: window.close()
    }
    Connections { // a panel that goes with its screen, while it is still closing, gives the keyboard to nobody
        target: window.panels

        function onVisibleChanged(): void {
            if (!window.panels.visible && !window.contentItem.activeFocus)
                window.contentItem.focus = true
        }
    }
    StudioRoot {
        id: root

        anchors.fill: parent
        application: window.application
        enabled: !window.application.exit.leaving
    }
    StudioWindowEdges {
        anchors.fill: parent
        atScreen: window.application.edgesAtScreen(Qt.rect(window.x, window.y, window.width, window.height))
    }
    VelariThemeTransition {
        anchors.fill: parent
    }
}
