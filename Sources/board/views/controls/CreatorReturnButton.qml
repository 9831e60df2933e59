import QtQuick
import Tavvel
import VelariUI

// Leaves the board.
VelariPlainButton {
    property bool fromDashboard: true // else the board was opened at the entrance, and leads back there
    property bool importing: false // pictures are being read, which leaving would break off

    implicitHeight: VelariSize.backHeight
    horizontalPadding: VelariInset.card
    text: fromDashboard ? "Zum Dashboard" : "Zur Eingangshalle"
    symbol: "arrow.left"
    help: importing ? "Bildimport läuft …" : "Zurück"
    shortcut: "Ctrl+["
    font: VelariTypography.action
    radius: height / 2

    background: VelariPopupSurface {
        radius: Infinity
    }
}
