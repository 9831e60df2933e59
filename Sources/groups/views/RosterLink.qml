import QtQuick
import VelariUI

// Leads from a widget to the page of all groups.
VelariPlainButton {
    implicitHeight: Math.max(VelariSize.rosterRow, implicitContentHeight)
    ink: VelariTheme.action
}
