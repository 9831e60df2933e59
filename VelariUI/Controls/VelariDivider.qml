import QtQuick
import VelariUI

// A fine line between things; `vertical` between neighbours in a row.
Rectangle {
    property bool vertical: false // stands upright

    implicitWidth: vertical ? 1 : 40
    implicitHeight: vertical ? 20 : 1
    color: Qt.alpha(VelariTheme.text, 0.14)
}
