import QtQuick
import Tavvel
import VelariUI

// Practice in front of the dashboard, with the topics that the user's start leaves visible.
FocusScope {
    id: root

    required property LearningPracticeController practice

    signal closed

    Keys.onEscapePressed: closed()

    Rectangle {
        anchors.fill: parent
        color: VelariTheme.base
    }
    MouseArea { // what lies below isn't meant
        anchors.fill: parent
        hoverEnabled: true
    }
    SketchSurface { // squared paper for answers that are written by hand
        anchors.fill: parent
        visible: view.drawing
        squared: true
        origin: Qt.point(width / 2, height / 2)
    }
    VelariActionStyle {
        id: close

        objectName: "closePractice"
        x: VelariInset.card
        y: VelariInset.editTop
        text: "Übung schließen"
        symbol: "xmark"
        onClicked: root.closed()
    }
    LearningPracticeView {
        id: view

        anchors.fill: parent
        anchors.topMargin: close.y + close.height
        focus: true
        practice: root.practice
    }
}
