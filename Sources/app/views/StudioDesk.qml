import QtQuick
import Tavvel
import VelariUI

// The desk on which an account learns, in the whole window, or what else a first visit has led to: a round of questions,
// or a task to write.
FocusScope {
    id: root

    required property StudioApplication application
    property real corner: 0 // width of what the window shows at its top right

    readonly property EditorStudio studio: application.studio
    readonly property bool wholeWindow: privatePages.sketching // something takes the corners of the window too

    property var desk // as it was opened: the studio forgets it while this fades

    focus: true
    Component.onCompleted: {
        desk = studio.desk
        learning.starter = desk.topic
        if (desk.playing)
            beginning.sourceComponent = round
        else if (desk.writing)
            beginning.sourceComponent = task
        else
            privatePages.openDesk(desk.study)
    }

    Rectangle {
        anchors.fill: parent
        color: VelariTheme.smoke
    }
    PrivatePages {
        id: privatePages

        accounts: root.studio.accounts
        onReadingChanged: {
            if (!reading)
                root.studio.closeDesk()
        }
    }
    LearningDeskController {
        id: learning

        dashboard: root.studio.accounts.dashboard
    }
    PrivatePagesView {
        anchors.fill: parent
        focus: privatePages.reading
        pages: privatePages
        corner: root.corner
        practice: root.desk?.practising ? exercise : null
    }
    Component {
        id: exercise

        LearningPracticeView {
            focus: true
            practice: learning.practice
            embedded: true
            notebook: privatePages.notebook
        }
    }
    Loader {
        id: beginning

        anchors.fill: parent
        anchors.topMargin: 38 // below the buttons of the window
        focus: !privatePages.reading
    }
    Component {
        id: round

        FirstRound {
            focus: true
            route: root.desk.route
            onClosed: root.studio.closeDesk()
        }
    }
    Component {
        id: task

        FocusScope {
            focus: true

            LearningMaterialForm {
                anchors.horizontalCenter: parent.horizontalCenter
                y: VelariInset.dialog
                width: Math.min(VelariSize.questionWideWidth * Math.max(1, Surroundings.textScale), parent.width - 2 * y)
                height: parent.height - 2 * y
                draft: LearningMaterialController {
                    collection: root.studio.accounts.dashboard.tasks
                    suggestedPrompt: root.desk.prompt
                    suggestedAnswer: root.desk.answer
                }
                onClosed: root.studio.closeDesk()
            }
        }
    }
}
