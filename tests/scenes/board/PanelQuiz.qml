import QtQuick
import Samples
import Tavvel
import VelariUI

// The settings of the whole quiz, open. mode, points and shops change what they tell.
Rectangle {
    id: scene

    property alias mode: sample.mode
    property alias shops: sample.shops

    color: VelariTheme.base

    Timer { // once there is a window
        running: true
        interval: 50
        onTriggered: button.clicked()
    }
    SampleSession {
        id: sample
    }
    CreatorQuizSettings {
        id: button

        x: (scene.width - width) / 2
        y: 8
        session: sample.session
    }
}
