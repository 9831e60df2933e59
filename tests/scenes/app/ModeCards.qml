import QtQuick
import Tavvel
import VelariUI

// The four kinds of projects as cards. selected is the place of the chosen one.
Rectangle {
    id: scene

    property int selected: 1

    color: VelariTheme.base

    Row {
        anchors.centerIn: parent
        spacing: VelariGap.modeGrid

        Repeater {
            model: StudioModes.all

            StudioModeCard {
                required property int index
                required property var modelData

                width: Math.min((scene.width - 5 * VelariGap.modeGrid) / 4, VelariSize.modeMaximum)
                mode: modelData
                selected: index === scene.selected
                onClicked: scene.selected = index
            }
        }
    }
}
