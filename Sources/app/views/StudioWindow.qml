import QtQuick
import QtQuick.Window
import VelariUI
import Tavvel

// The one window of the studio.
Window {
    id: window

    required property EditorStudio studio
    required property StudioExit exit

    title: "Tavvel"
    minimumWidth: root.minimumWidth
    minimumHeight: 430
    visible: true
    color: VelariTheme.base

    onClosing: close => {
        close.accepted = false
        exit.request()
    }

    StudioRoot {
        id: root

        anchors.fill: parent
        studio: window.studio
        enabled: !window.exit.leaving
    }
}
