import QtQuick
import Tavvel
import VelariUI

// The quiz that newcomers play at once. route is how: 9 alone, 10 with friends, 11 with a class.
Rectangle {
    property alias route: round.route

    color: VelariTheme.smoke

    FirstRound {
        id: round

        anchors.fill: parent
        focus: true
        route: 10
    }
}
