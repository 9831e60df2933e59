import QtQuick
import QtQuick.Window
import VelariUI

// The one window of the studio.
Window {
    title: "Tavvel"
    width: 1366
    height: 768
    minimumHeight: 430
    visible: true
    color: VelariTheme.base

    VelariThemeTransition {
        anchors.fill: parent
    }
}
