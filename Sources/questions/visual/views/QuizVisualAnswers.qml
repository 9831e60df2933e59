import QtQuick
import Tavvel
import VelariUI

// What players are to recognise in the pictures.
Column {
    id: root

    required property QuestionController question
    required property QuizVisualController visual
    property bool compact: false

    readonly property bool overlay: visual.kind === QuizVisualKind.overlay
    readonly property bool choicesOnly: overlay || visual.kind === QuizVisualKind.flag
    readonly property bool single: visual.kind === QuizVisualKind.logo || visual.kind === QuizVisualKind.shadow

    spacing: compact ? VelariGap.compact : VelariGap.row

    component Warning: VelariText {
        width: parent.width
        color: VelariTheme.warning
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap
    }

    Warning {
        visible: root.visual.kind === QuizVisualKind.flag && root.visual.tooManyAnswers
        text: "Entferne überzählige Antworten, um eine Flagge zu wählen."
    }
    Warning {
        visible: root.single && root.question.answerMode === QuizAnswerMode.multiple
        text: "Wähle Single Choice oder Freitext. Bei Single Choice bleibt die erste richtige Antwort markiert."
    }
    QuizAction {
        objectName: "fitAnswerMode"
        visible: root.overlay && !root.visual.fitsAnswerMode
        text: root.visual.identifyBase ? "Auf Einzelwahl für das Grundbild umstellen" : "Auf Mehrfachauswahl für beide Bilder umstellen"
        onClicked: root.visual.fitAnswerMode()
    }
    VelariText {
        visible: root.overlay && root.visual.fitsAnswerMode && !root.visual.identifyBase
        text: "Markiere beide Motive."
        color: VelariTheme.text
        font: VelariQuestionType.detail
    }
    Loader {
        width: parent.width
        visible: active
        active: !root.overlay || root.visual.fitsAnswerMode
        sourceComponent: root.choicesOnly ? choices : answer
    }

    Component {
        id: choices

        QuizChoiceFields {
            question: root.question
            compact: root.compact
        }
    }
    Component {
        id: answer

        QuizAnswerFields {
            question: root.question
            compact: root.compact
            label: root.visual.kind === QuizVisualKind.logo ? "Name des Logos" : "Richtige Antwort"
        }
    }
}
