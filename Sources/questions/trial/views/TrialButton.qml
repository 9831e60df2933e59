import QtQuick
import Tavvel
import VelariUI

// Opens the try-out of a question that is being written, or says what it still lacks.
Item {
    id: root

    required property QuestionController question
    property bool compact: false
    property string form // the TrialView that plays it, where that isn't the one of its kind
    property string text: "Spielprobe"
    property string symbol: "play.fill"
    property string help: text + " starten"

    readonly property bool hovered: hover.hovered // also while it can't be pressed

    implicitWidth: button.implicitWidth
    implicitHeight: button.implicitHeight

    QuestionReadiness {
        id: readiness

        question: root.question
    }
    HoverHandler {
        id: hover
    }
    VelariHelp {
        control: root
        text: readiness.problem || root.help
    }
    VelariActionStyle {
        id: button

        objectName: "play"
        anchors.fill: parent
        text: root.text
        symbol: root.symbol
        enabled: readiness.problem === ""
        onClicked: trial.active = true

        Accessible.description: readiness.problem || root.help
    }
    TrialOpening {
        id: trial

        question: root.question
        compact: root.compact
        form: root.form
    }
}
