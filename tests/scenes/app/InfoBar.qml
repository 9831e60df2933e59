import QtQuick
import Samples
import Tavvel
import VelariUI

// The strip at the top of the board, for a project without a question and for one that saves itself.
Rectangle {
    id: scene

    property alias mode: filled.mode

    color: VelariTheme.base
    Component.onCompleted: saving.save()

    SampleStudio {
        id: studio
    }
    SampleSession {
        id: fresh

        stages: 0
        questions: 0
    }
    SampleSession {
        id: filled
    }
    StudioInfoBarController {
        id: saving

        project: filled.session
    }
    Column {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 8
        width: Math.min(parent.width - 2 * (parent.width < 630 ? 12 : 96), 540)
        spacing: 16

        Repeater {
            model: [fresh.session, filled.session]

            StudioInfoBar {
                required property var modelData

                width: parent.width
                project: modelData
                music: studio.music
                offersNotes: true
            }
        }
    }
}
