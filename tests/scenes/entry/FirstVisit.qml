import QtQuick
import Samples
import Tavvel
import VelariUI

// The panel of a first visit: opened, or on its way there after so many `seconds`.
Rectangle {
    id: scene

    property real seconds: 1.1

    color: VelariTheme.base

    SampleVisit {
        id: sample

        seconds: scene.seconds
    }
    FirstVisitPanel {
        anchors.fill: parent
        focus: true
        visit: sample.visit
        direct: Surroundings.reducedMotion
    }
}
