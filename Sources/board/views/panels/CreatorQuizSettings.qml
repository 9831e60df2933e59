import QtQuick
import QtQuick.Templates as T
import Tavvel
import VelariUI

// The button behind which the rules of the whole quiz are set. They are part of the project at once.
VelariPlainButton {
    id: control

    property alias session: quiz.session // the open project

    readonly property bool presented: panel.item !== null && panel.item.visible

    property string copyResult // what became of the last copy

    text: "Quiz-Einstellungen"
    symbol: "slider.horizontal.3"
    iconOnly: true
    ink: presented ? VelariTheme.action : VelariTheme.text
    font: VelariTypography.section
    implicitWidth: VelariSize.ruleIconWidth
    implicitHeight: VelariSize.ruleIconHeight
    onClicked: {
        copyResult = ""
        panel.active = true
        panel.item.visible = !presented
    }

    QuizRulesController {
        id: quiz
    }
    Loader {
        id: panel

        active: false
        sourceComponent: RulesPanel {
            parent: control
            closePolicy: T.Popup.CloseOnEscape | T.Popup.CloseOnPressOutsideParent

            RulesPanel.Title {
                text: "Quiz-Einstellungen"
                symbol: "slider.horizontal.3"
            }
            VelariSwitch {
                width: VelariSize.rulesWidth
                objectName: "points"
                text: "Mit Punkten spielen"
                onToggled: quiz.points = checked

                Binding on checked {
                    value: quiz.points
                }
            }
            RulesPanel.Note {
                text: {
                    if (!quiz.points)
                        return "Nur die Anzahl beantworteter Fragen zählt. Shops und Coins sind aus."
                    return quiz.world ? "Jeder Checkpoint kann eine Punkteschwelle haben."
                                      : "Jede Etage kann eine Punkteschwelle haben."
                }
            }
            VelariDivider {
                width: VelariSize.rulesWidth
            }
            VelariSwitch {
                width: VelariSize.rulesWidth
                objectName: "shops"
                text: "Joker-Shops und Coins"
                onToggled: quiz.shops = checked

                Binding on checked {
                    value: quiz.shops
                }
            }
            RulesPanel.Note {
                text: quiz.coins ? "Aktive Shops: %1. Rechtsklick auf den Faden zum Platzieren, "
                                   .arg(quiz.shopCount) + "Doppelklick auf das Symbol zum Bearbeiten."
                                 : "Aktiviert auch Punkte. Platzierte Shops bleiben beim Ausschalten vorgemerkt."
            }
            RulesPanel.Note {
                text: "Punkte und Coins berechnet später der Spielserver."
                font: VelariTypography.caption
            }
            VelariDivider {
                width: VelariSize.rulesWidth
            }
            RulesPanel.Action {
                objectName: "copy"
                text: "Regelentwurf als JSON kopieren"
                symbol: "doc.on.doc"
                onClicked: {
                    control.copyResult = quiz.copyRuleDraft()
                    Surroundings.announce(control.copyResult)
                }
            }
            RulesPanel.Note {
                objectName: "copyResult"
                text: control.copyResult || "Enthält Ziele, Effekte, Farben, Wege und Shops, keine Fragetexte."
                font: VelariTypography.caption
            }
        }
    }
}
