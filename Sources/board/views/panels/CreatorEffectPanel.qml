import QtQuick
import Tavvel
import VelariUI

// What makes a stage special to play.
Column {
    id: root

    required property StageRulesController rules

    spacing: VelariGap.section

    RulesPanel.Title {
        text: "Stage-Effekte"
        symbol: "sparkles"
    }
    RulesPanel.Note {
        text: "Entwurf · Die Auswahl wird vorgemerkt. Die Spielwirkung ist noch offen."
    }
    Repeater {
        model: root.rules.allEffects

        VelariSwitch {
            required property var modelData

            objectName: modelData.name
            width: root.width
            text: modelData.title
            onToggled: root.rules.setEffect(modelData.name, checked)

            Binding on checked {
                value: root.rules.effects.includes(modelData.name)
            }
        }
    }
    RulesPanel.Action {
        objectName: "removeAll"
        text: "Alle entfernen"
        enabled: root.rules.effects.length > 0
        onClicked: root.rules.removeEffects()
    }
}
