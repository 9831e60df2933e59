import QtQuick
import Tavvel
import VelariUI

// A number or an interval to be estimated on a scale.
QuizEditor {
    id: root

    component Caption: VelariText {
        width: parent.width
        color: VelariTheme.muted
        font: VelariQuestionType.caption
        wrapMode: Text.Wrap
    }

    QuizScaleController {
        id: written

        question: root.question
    }
    QuestionReadiness {
        id: readiness

        question: root.question
    }
    QuizModePicker {
        objectName: "answerWay"
        width: parent.width
        first: "Eingabe"
        second: "Skala"
        selection: written.slider
        onPicked: second => written.slider = second
    }
    QuizColumns {
        id: bounds

        width: parent.width

        Column {
            width: bounds.column
            spacing: VelariGap.caption

            Caption {
                text: "Minimum"
            }
            QuizField {
                objectName: "minimum"
                width: parent.width
                title: "Minimum"
                numeric: true
                target: written
                property: "minimum"
            }
        }
        Column {
            width: bounds.column
            spacing: VelariGap.caption

            Caption {
                text: "Maximum"
            }
            QuizField {
                objectName: "maximum"
                width: parent.width
                title: "Maximum"
                numeric: true
                target: written
                property: "maximum"
            }
        }
    }
    Column {
        width: parent.width
        visible: written.slider
        spacing: VelariGap.caption

        Caption {
            text: "Schrittweite"
        }
        QuizField {
            objectName: "sliderStep"
            width: parent.width
            title: "Schrittweite (leer für Automatik)"
            numeric: true
            required: false
            target: written
            property: "sliderStep"
        }
    }
    Caption {
        text: "Richtiger Wert und Einheit"
    }
    QuizEstimateFields {
        width: parent.width
        estimate: written.estimate
    }
    VelariText {
        objectName: "stepWarning"
        width: parent.width
        visible: written.stepBlocks
        text: readiness.problem
        color: VelariTheme.danger
        font: VelariQuestionType.caption
        wrapMode: Text.Wrap
    }
    QuizTryOut {
        width: parent.width
        text: written.interval ? "Bereich ausprobieren" : "Zahl ausprobieren"
        help: problem || text
        problem: readiness.problem
        key: written.shape

        QuizScalePreview {
            estimateScale: written
        }
    }
}
