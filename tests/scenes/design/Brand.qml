import QtQuick
import VelariUI

// The art behind the entry, and the brand mark on its way from rest to complete.
Rectangle {
    color: VelariTheme.base

    JadeReliefBackdrop {
        anchors.fill: parent
    }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.bottom: parent.bottom
        anchors.bottomMargin: 40
        spacing: 16

        Repeater {
            model: 6

            Rectangle {
                required property int index

                width: 120
                height: 120
                radius: VelariTheme.radius
                color: "#E3C99D"

                TavvelMark {
                    anchors.centerIn: parent
                    width: 82
                    height: 82
                    progress: parent.index / 5
                }
            }
        }
    }
}
