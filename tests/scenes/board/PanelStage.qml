import QtQuick
import Samples
import Tavvel
import VelariUI

// The settings of a stage: panel is "goal", "effects" or "color".
Rectangle {
    id: scene

    property alias mode: sample.mode
    property alias panel: panel.panel
    property string limited

    color: VelariTheme.base

    SampleSession {
        id: sample
    }
    CreatorStagePanel {
        id: panel

        parent: scene
        y: 12
        session: sample.session
        stage: sample.stage
        visible: true
    }
    StageRulesController {
        id: rules

        session: sample.session
        stage: sample.stage
        Component.onCompleted: limited = scene.limited !== ""
    }
}
