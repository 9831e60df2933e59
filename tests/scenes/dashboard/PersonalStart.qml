import QtQuick
import Samples
import Tavvel
import VelariUI

// The questions about who uses an account, on the first visit or later.
Rectangle {
    id: scene

    property bool first: true

    color: VelariTheme.base

    SampleStudio {
        id: studio
    }
    PersonalStartView {
        dashboard: studio.accounts.dashboard
        firstVisit: scene.first
        visible: true
    }
}
