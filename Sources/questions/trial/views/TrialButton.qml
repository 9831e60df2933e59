import QtQuick
import Tavvel
import VelariUI

// Opens the try-out of a question that is being written, or says what the question still lacks.
VelariActionStyle {
    id: root

    required property QuestionController question
    property bool compact: false

    objectName: "play"
    text: "Spielprobe"
    symbol: "play"
    help: readiness.problem || "Spielprobe starten"
    enabled: readiness.problem === ""
    onClicked: opening.active = true

    Accessible.description: help

    QuestionReadiness {
        id: readiness

        question: root.question
    }
    TrialOpening {
        id: opening

        question: root.question
        compact: root.compact
    }
}
