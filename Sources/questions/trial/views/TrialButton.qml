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
    property string problem: readiness.problem // what keeps the question from being played
    property bool iconOnly: false
    property var start: open // what a press does; it may call `open` later, or not at all

    readonly property alias opened: trial.active
    readonly property bool hovered: hover.hovered // also while it can't be pressed

    function open(prepared: var): void {
        trial.open(prepared)
    }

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
        text: root.problem || root.help
    }
    VelariActionStyle {
        id: button

        objectName: "play"
        anchors.fill: parent
        text: root.text
        symbol: root.symbol
        iconOnly: root.iconOnly
        help: "" // the place of the button has it
        enabled: root.problem === ""
        onClicked: root.start()

        Accessible.description: root.problem || root.help
    }
    TrialOpening {
        id: trial

        question: root.question
        compact: root.compact
        form: root.form
    }
}
