import QtQuick
import Samples
import Tavvel
import VelariUI

// The ways to learn, as the dashboard offers them.
Rectangle {
    width: 900
    height: 500
    color: VelariTheme.base

    SampleStudio {
        id: studio

        Component.onCompleted: beginLearning()
    }
    LearningDesk {
        x: 24
        y: 24
        width: parent.width - 48
        dashboard: studio.accounts.dashboard
    }
}
