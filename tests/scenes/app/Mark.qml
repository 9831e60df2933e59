import QtQuick
import Tavvel
import VelariUI

// The studio's emblem on its way to being whole, and in its sizes.
Rectangle {
    color: VelariTheme.base

    Row {
        anchors.centerIn: parent
        spacing: 40

        Repeater {
            model: [0, 0.2, 0.4, 0.6, 0.8, 1]

            StudioMark {
                required property real modelData

                anchors.verticalCenter: parent.verticalCenter
                assembly: modelData
            }
        }
        Repeater {
            model: [47, 24]

            StudioMark {
                required property real modelData

                anchors.verticalCenter: parent.verticalCenter
                size: modelData
            }
        }
    }
}
