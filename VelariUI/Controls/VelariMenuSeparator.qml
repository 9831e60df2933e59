import QtQuick
import QtQuick.Templates as T
import VelariUI

// A line between the groups of a VelariMenu.
T.MenuSeparator {
    implicitWidth: 40
    implicitHeight: 11
    width: ListView.view ? ListView.view.width : implicitWidth
    horizontalPadding: VelariInset.field
    verticalPadding: 5

    contentItem: VelariDivider {}
}
