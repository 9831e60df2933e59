import QtQuick
import Tavvel
import VelariUI

// Opens the try-out of a question. While the question can't be played, it says why:
//     TrialButton { question: root.question; form: "QuizChoiceTrial" }
Item {
    id: root

    required property QuestionController question
    property string form // the TrialView that plays it, where that isn't the one of its kind
    property string help: "Frage ausprobieren"

    readonly property string problem: readiness.problem
    readonly property bool hovered: pointer.hovered // also while it is disabled

    implicitWidth: button.implicitWidth
    implicitHeight: button.implicitHeight

    QuestionReadiness {
        id: readiness

        question: root.question
    }
    VelariActionStyle {
        id: button

        objectName: "tryOut"
        anchors.fill: parent
        text: "Spielprobe"
        symbol: "play.fill"
        enabled: root.problem === ""
        onClicked: opened.active = true

        Accessible.description: root.problem

        Loader {
            id: opened

            active: false
            sourceComponent: TrialPanel {
                id: panel

                trial: QuestionTrialController {
                    source: root.question
                }
                form: root.form || panel.trial.view
                Component.onCompleted: open()
                onClosed: opened.active = false
            }
        }
    }
    HoverHandler {
        id: pointer
    }
    VelariHelp {
        control: root
        text: root.problem || root.help
    }
}
