import QtQuick
import VelariUI

// A button whose arrow says that it opens a menu.
VelariActionStyle {
    id: control

    property bool opensMenu: true // for rows in which not all of them do

    rightPadding: horizontalPadding + (opensMenu ? arrow.width + 4 : 0)

    VelariIcon {
        id: arrow

        x: control.width - width - control.horizontalPadding
        anchors.verticalCenter: parent.verticalCenter
        visible: control.opensMenu
        symbol: "chevron.down"
        size: 10 * Surroundings.textScale
        color: control.labelColor
    }
}
