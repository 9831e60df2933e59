import QtQuick
import VelariUI

// Lets an item give way under a press and swing back after it:
//     transform: VelariQuestionPress { target: button; pressed: button.down }
VelariButtonCompression {
    id: root

    property bool pressed: false // usually the `down` of a button

    readonly property bool held: pressed && target.enabled && !Surroundings.reducedMotion
    readonly property VelariAnimation release: VelariAnimation {
        target: root
        property: "amount"
        to: 0
        motion: VelariMotion.buttonRelease
    }

    onHeldChanged: {
        release.stop()
        if (held)
            amount = 1
        else if (target.enabled && !Surroundings.reducedMotion)
            release.start()
        else
            amount = 0
    }
}
