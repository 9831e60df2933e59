import QtQuick
import VelariUI

// Runs a named motion, in a Behavior, a Transition or by itself:
//     Behavior on opacity { VelariAnimation { motion: VelariMotion.hover } }
// With reduced motion it is over at once.
SequentialAnimation {
    id: root

    required property velariProfile motion // one of VelariMotion

    // As of a PropertyAnimation; a Behavior needs none of them.
    property alias target: change.target
    property alias targets: change.targets
    property alias property: change.property
    property alias properties: change.properties
    property alias from: change.from
    property alias to: change.to

    PauseAnimation {
        duration: Surroundings.reducedMotion ? 0 : root.motion.delay * 1000
    }
    PropertyAnimation {
        id: change

        duration: Surroundings.reducedMotion ? 0 : root.motion.duration * 1000
        easing: root.motion.easing
    }
}
