import QtQuick
import Tavvel
import VelariUI

// The settings of one stage. Every change is part of the project at once.
//     CreatorStagePanel { parent: card; session: …; stage: card.id; panel: "effects"; visible: …; onClosed: … }
RulesPanel {
    id: control

    property alias session: stageRules.session // the open project
    property alias stage: stageRules.stage // its id
    property string panel: "goal" // what is set: "goal", "color" or "effects"

    StageRulesController {
        id: stageRules
    }
    Loader {
        width: VelariSize.rulesWidth
        sourceComponent: ({ goal: goal, color: color, effects: effects })[control.panel]
    }
    Component {
        id: goal

        CreatorStageSettings {
            rules: stageRules
        }
    }
    Component {
        id: effects

        CreatorEffectPanel {
            rules: stageRules
        }
    }
    Component {
        id: color

        CreatorColorPanel {
            selected: stageRules.color
            onSelect: color => stageRules.color = color
        }
    }
}
