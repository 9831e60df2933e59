import QtQuick
import VelariUI

// Runs `progress` to 1 by the pictures that are seen, not by the clock: where something large comes up, its first picture
// can take longer than the whole motion.
FrameAnimation {
    required property velariProfile motion // one of VelariMotion, of which it takes the duration

    property real progress: 1

    onTriggered: {
        const step = Math.min(frameTime, 1 / 30) / motion.duration
        progress = Surroundings.reducedMotion ? 1 : Math.min(progress + step, 1)
    }
}
