import QtQuick
import Tavvel

// What is played above the reply of a question, or in its place. The item in it that has `focus` gets the keyboard.
FocusScope {
    required property QuestionTrialController trial
    property bool compact: false

    signal judged(Item verdict) // which is in its place then

    focus: true
}
