import QtQuick
import Tavvel
import VelariUI

// What players must reach on a stage, and how many questions it may hold.
Column {
    id: root

    required property StageRulesController rules

    spacing: VelariGap.section

    RulesPanel.Title {
        text: root.rules.world ? "Checkpoint-Ziel" : "Etagenziel"
        symbol: "target"
    }
    VelariSwitch {
        objectName: "limited"
        width: parent.width
        text: "Fragenzahl begrenzen"
        onToggled: root.rules.limited = checked

        Binding on checked {
            value: root.rules.limited
        }
    }
    VelariStepper {
        objectName: "capacity"
        width: parent.width
        visible: root.rules.limited
        title: "Plätze"
        value: root.rules.capacity
        from: root.rules.questions
        onMoved: newValue => root.rules.capacity = newValue
    }
    VelariStepper {
        objectName: "answers"
        width: parent.width
        title: "Beantwortet, von " + to
        text: "Beantwortet: %1 von %2".arg(value).arg(to)
        value: root.rules.requiredAnswers
        from: 1
        to: root.rules.questions
        onMoved: newValue => root.rules.requiredAnswers = newValue
    }
    RulesPanel.Note {
        text: "Jede abgegebene Antwort zählt, auch eine falsche."
    }
    VelariDivider {
        width: parent.width
    }
    VelariStepper {
        objectName: "threshold"
        width: parent.width
        visible: root.rules.points
        title: "Punkteschwelle in Prozent"
        text: "Punkteschwelle: " + value + "\u00A0%"
        value: root.rules.threshold
        from: 10
        to: 100
        onMoved: newValue => root.rules.threshold = newValue
    }
    VelariSlider {
        width: parent.width
        visible: root.rules.points
        value: root.rules.threshold
        from: 10
        to: 100
        step: 1
        onMoved: newValue => root.rules.threshold = newValue

        Accessible.name: "Punkteschwelle in Prozent"
    }
    RulesPanel.Note {
        text: root.rules.points ? "Zum Weiterkommen müssen beide Ziele erreicht sein. Standard: 60\u00A0% der möglichen Punkte."
                                : "Punkteschwelle pausiert. Punkte kannst du in den Quiz-Einstellungen aktivieren."
    }
    RulesPanel.Action {
        objectName: "reset"
        text: "Standard wiederherstellen"
        onClicked: root.rules.resetRules()
    }
}
