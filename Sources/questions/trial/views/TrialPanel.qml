import QtQuick
import QtQuick.Templates as T
import Tavvel
import VelariUI

// Opens the try-out of a question over the window, as large as it wants to be and the window is.
VelariSheet {
    id: root

    required property QuestionTrialController trial
    property string form: trial.view // the TrialView that plays it
    property bool compact: false
    property alias music: view.music

    spoken: trial.problem || trial.spoken // the keyboard begins below it
    padding: 0
    margins: VelariInset.compact
    width: parent ? Math.min(view.implicitWidth, parent.width - 2 * margins) : view.implicitWidth
    height: parent ? Math.min(view.implicitHeight, parent.height - 2 * margins) : view.implicitHeight
    closePolicy: T.Popup.CloseOnEscape | T.Popup.CloseOnPressOutside

    QuestionTrialView {
        id: view

        trial: root.trial
        room: root.parent ? root.parent.height - 2 * root.margins : implicitHeight
        compact: root.compact
        form: root.form
        focus: true
        onClosed: root.close()
    }
}
