import QtQuick
import Tavvel
import VelariUI

// What the views in which whole questions are tried have in common. They fill what room they get; where it is low, they
// scroll. `idealWidth` and `idealHeight` are what looks best with text of the usual size.
FocusScope {
    required property QuestionTrialController trial
    property bool compact: false
    property real idealWidth: trial.hasClip || trial.hasImage ? 760 : 600
    property real idealHeight: compact || !trial.hasClip && !trial.hasImage ? 430 : 560
    property real room: height // that it may grow to
    property real needed: 0 // by what it shows, with text as large as it is

    readonly property real growth: Math.max(1, Surroundings.textScale)

    signal closed

    focus: true
    implicitWidth: idealWidth * growth
    implicitHeight: Math.ceil(Math.max(needed, idealHeight * growth)) // a part of a pixel would be left to scroll
}
