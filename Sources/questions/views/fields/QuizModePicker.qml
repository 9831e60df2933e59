import QtQuick
import VelariUI

// One of two ways:
//     QuizModePicker { first: "Synonym"; second: "Antonym"; selection: question.antonym; onPicked: second => question.antonym = second }
QuizSelectionGroup {
    id: root

    required property string first
    required property string second
    property bool selection: false // the second one
    property color firstColor: VelariTheme.sky
    property color secondColor: VelariTheme.orchid

    signal picked(bool second)

    QuizSelection {
        group: root
        text: root.first
        tint: root.firstColor
        selected: !root.selection
        onClicked: root.picked(false)
    }
    QuizSelection {
        group: root
        text: root.second
        tint: root.secondColor
        selected: root.selection
        onClicked: root.picked(true)
    }
}
