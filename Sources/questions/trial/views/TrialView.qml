import QtQuick
import Tavvel

// What the views in which whole questions are tried have in common. They fill what room they get; where it is low, they
// scroll. `idealWidth` and `idealHeight` are what looks best.
FocusScope {
    required property QuestionTrialController trial
    property bool compact: false
    property real idealWidth: trial.hasClip || trial.hasImage ? 760 : 600
    property real idealHeight: compact || !trial.hasClip && !trial.hasImage ? 430 : 560

    signal closed

    focus: true
    implicitWidth: idealWidth
    implicitHeight: idealHeight
}
