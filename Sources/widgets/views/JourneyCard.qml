import QtQuick
import Tavvel
import VelariUI

// What a widget tells of its user's learning.
WidgetView {
    id: root

    readonly property JourneyTopicController topic: JourneyTopicController {
        dashboard: root.dashboard
        followed: root.enabled && root.visible
    }

    JourneyWidget {
        width: parent.width
        visible: root.topic.permitted
        session: root.dashboard.learning
        kind: root.widget
        onOpened: root.dashboard.practicePresented = true
    }
    VelariSpinner {
        visible: !root.topic.permitted
        text: "Lernstand laden …"
        turning: root.topic.followed
    }
}
