import QtQuick
import VelariUI

// Opens a menu of what can be done with something. The menu stands beside it, so that many buttons can share one.
VelariPlainButton {
    id: control

    required property VelariMenu menu

    implicitWidth: VelariSize.dashAction
    implicitHeight: VelariSize.dashAction
    radius: width / 2
    symbol: "ellipsis.circle"
    iconOnly: true
    ink: VelariTheme.action
    onClicked: {
        menu.parent = control
        menu.open()
    }
}
