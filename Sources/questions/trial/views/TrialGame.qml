import QtQuick
import Tavvel

// What is played above the reply of a question, or in its place.
Item {
    required property QuestionTrialController trial
    property bool compact: false
}
