import QtQuick
import Tavvel
import VelariUI

// Tries a task with all that helps a learner, and without a score.
//     LearningMaterialPreview { trial: LearningMaterialTrial { material: draft.material } }
VelariPlate {
    id: root

    required property LearningMaterialTrial trial

    component Words: VelariText {
        width: parent.width
        color: VelariTheme.text
        font: VelariTypography.body
        wrapMode: Text.Wrap
    }

    implicitWidth: 320
    implicitHeight: content.height
    radius: VelariTheme.radius
    color: VelariTheme.opaqueGlass

    Connections {
        target: root.trial

        function onRestarted(): void {
            basics.expanded = line.expanded = solution.expanded = false
        }
    }

    Column {
        id: content

        width: parent.width
        padding: VelariInset.content
        spacing: VelariGap.section

        Column {
            width: parent.width - 2 * parent.padding
            spacing: parent.spacing

            Words {
                text: "Vorschau · ohne Wertung"
                color: VelariTheme.muted
                font: VelariTypography.heading
            }
            Words {
                objectName: "task"
                visible: text !== ""
                font: VelariTypography.sectionTitle

                VelariTextEcho on text {
                    source: root.trial
                    property: "prompt"
                }
            }
            VelariDisclosure {
                id: basics

                objectName: "basics"
                width: parent.width
                visible: root.trial.hasBasics
                text: "Grundlagen"
                onExpandedChanged: if (expanded) Surroundings.announce(root.trial.basics)

                Words {
                    id: read

                    VelariTextEcho on text {
                        source: read.visible ? root.trial : null // as long as it is closed, no key waits for its lines
                        property: "basics"
                    }
                }
            }
            VelariDisclosure {
                id: line

                objectName: "line"
                width: parent.width
                visible: root.trial.graphic
                text: "Zahlenstrahl"

                LearningNumberLineView {
                    width: parent.width
                    denominator: root.trial.maximum
                    start: root.trial.start
                    end: root.trial.end
                    whole: true
                }
            }
            VelariDisclosure {
                id: solution

                objectName: "solution"
                width: parent.width
                visible: root.trial.hasSolution
                text: "Lösungsweg"
                onExpandedChanged: if (expanded) Surroundings.announce(root.trial.solution)

                Words {
                    id: way

                    VelariTextEcho on text {
                        source: way.visible ? root.trial : null
                        property: "solution"
                    }
                }
            }
            VelariTextField {
                objectName: "response"
                width: parent.width
                visible: root.trial.canBeAnswered
                placeholderText: "Deine Antwort"
                text: root.trial.response
                onTextEdited: root.trial.response = text
                onAccepted: root.trial.check()
            }
            VelariActionStyle {
                objectName: "check"
                visible: root.trial.canBeAnswered
                text: "Prüfen"
                enabled: root.trial.acceptable
                onClicked: root.trial.check()
            }
            Words {
                visible: root.trial.canBeAnswered && root.trial.unusable
                text: "Bitte höchstens 64 UTF-8-Bytes und keine Steuerzeichen eingeben."
                color: VelariTheme.warning
            }
            VelariLabel {
                objectName: "verdict"
                width: parent.width
                visible: root.trial.checked
                text: root.trial.correct ? "Richtig" : "Noch einmal versuchen"
                symbol: root.trial.correct ? "checkmark.circle" : "arrow.counterclockwise"
                color: VelariTheme.verdict(root.trial.correct)

                VelariNews.text: text
                Accessible.role: Accessible.StaticText
                Accessible.name: text
            }
            VelariActionStyle {
                objectName: "probe"
                visible: root.trial.hasProbe
                text: root.trial.probing ? "Zurück zur Aufgabe" : "Verständnisprobe"
                onClicked: {
                    solution.expanded = false
                    root.trial.probing = !root.trial.probing
                    Surroundings.announce(root.trial.prompt)
                }
            }
        }
    }
}
