import QtQuick
import VelariUI

// The well around a text of a question. A click anywhere on it leads to the text, which is the input that has `focus`.
FocusScope {
    id: root

    property alias answerRow: well.answerRow
    property alias horizontalPadding: well.horizontalPadding
    property alias verticalPadding: well.verticalPadding
    property alias contentItem: well.contentItem // the one item that stands in it, painted in `ink`
    readonly property alias ink: well.ink

    property bool writing: activeFocus // the keyboard is on the text

    implicitWidth: well.implicitWidth
    implicitHeight: well.implicitHeight

    VelariWell {
        id: well

        anchors.fill: parent
        focused: root.writing
        data: [
            TapHandler {
                onTapped: root.forceActiveFocus(Qt.MouseFocusReason)
            },
            QuizFocusLight {
                parent: well.background
                focused: root.writing
            }
        ]
    }
}
