import QtQuick
import Tavvel
import VelariUI

// The choice of a first project's kind, after the greeting unless `direct`.
Rectangle {
    property alias direct: newcomer.direct

    color: VelariTheme.base

    StudioNewcomer {
        id: newcomer

        anchors.fill: parent
        focus: true
    }
}
