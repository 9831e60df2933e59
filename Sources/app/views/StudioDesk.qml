import QtQuick
import Tavvel
import VelariUI

// The desk on which an account learns, in the whole window.
FocusScope {
    id: root

    required property StudioApplication application

    readonly property bool wholeWindow: privatePages.sketching // something takes the corners of the window too

    Component.onCompleted: privatePages.openDesk(application.studio.deskStart)

    Rectangle {
        anchors.fill: parent
        color: VelariTheme.smoke
    }
    PrivatePages {
        id: privatePages

        accounts: root.application.studio.accounts
        onReadingChanged: {
            if (!reading)
                root.application.studio.closeDesk()
        }
    }
    LearningDeskController {
        id: learning

        dashboard: root.application.studio.accounts.dashboard
        starter: root.application.studio.deskTopic
    }
    PrivatePagesView {
        anchors.fill: parent
        focus: true
        pages: privatePages
        practice: Component {
            LearningPracticeView {
                focus: true
                practice: learning.practice
                embedded: true
                notebook: privatePages.notebook
            }
        }
    }
}
