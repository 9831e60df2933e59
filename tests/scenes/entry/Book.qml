import QtQuick
import Tavvel
import VelariUI

// The welcome book while it opens.
Rectangle {
    color: EntryInk.paper

    Grid {
        anchors.centerIn: parent
        columns: 4
        spacing: 8

        Repeater {
            model: [1.1, 1.7, 1.8, 1.9, 2.0, 2.3, 2.45, 3.28]

            WelcomeBook {
                required property real modelData

                width: 330
                height: implicitHeight
                direct: true
                seconds: modelData
            }
        }
    }
}
