import QtQuick
import VelariUI

// How many of how many are done. Whoever shows it also says it in words.
VelariProgressBar {
    property int completed
    property int total

    implicitHeight: VelariSize.rosterBar
    value: completed / Math.max(total, 1)

    Accessible.ignored: true
}
