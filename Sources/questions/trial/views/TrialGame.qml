import QtQuick
import Tavvel
import VelariUI

// What is played above the reply of a question, or in its place. The item in it that has `focus` gets the keyboard.
FocusScope {
    required property QuestionTrialController trial
    property bool compact: false
    property bool beside: false // the reply stands beside it, where there is room
    property real tallest: VelariSize.pictureStage // that a picture may be

    signal judged(Item verdict) // which is in its place then

    focus: true
}
