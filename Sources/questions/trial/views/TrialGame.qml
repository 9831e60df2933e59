import QtQuick
import Tavvel
import VelariUI

// What is played above the reply of a question, or in its place.
Item {
    required property QuestionTrialController trial
    property bool compact: false
    property bool beside: false // the reply stands beside it, where there is room
    property real tallest: VelariSize.pictureStage // that a picture may be
}
