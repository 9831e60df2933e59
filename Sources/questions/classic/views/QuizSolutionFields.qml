import QtQuick
import Tavvel
import VelariUI

// The spellings in which a typed answer counts as right.
Column {
    id: root

    required property QuizTextSolutionController solution
    required property string label
    property bool fixed: false // the main spelling is written elsewhere

    spacing: VelariGap.row

    QuizField {
        width: parent.width
        visible: !root.fixed
        title: root.label
        target: root.fixed ? null : root.solution
        property: "primary"
    }
    QuizDisclosure {
        objectName: "spellings"
        width: parent.width
        text: root.fixed ? root.label : "Schreibweisen & Antworttest"

        Column {
            width: parent.width
            topPadding: VelariInset.compact
            spacing: VelariGap.label

            VelariRowRepeater {
                id: spellings

                model: root.solution.alternatives
                last: add

                FocusScope {
                    id: spelling

                    required property QuizSpellingController row
                    readonly property alias first: text

                    width: parent.width
                    height: text.implicitHeight

                    QuizField {
                        id: text

                        width: parent.width - remove.width - VelariGap.regular
                        title: "Alternative Schreibweise"
                        target: spelling.row
                        property: "text"
                        required: false
                        focus: true
                    }
                    VelariActionStyle {
                        id: remove

                        anchors.right: parent.right
                        anchors.verticalCenter: parent.verticalCenter
                        text: "Schreibweise entfernen"
                        symbol: "minus.circle"
                        iconOnly: true
                        destructive: true
                        onClicked: root.solution.remove(spelling.row)

                        Accessible.description: spelling.row.text
                    }
                }
            }
            QuizAction {
                id: add

                objectName: "addSpelling"
                text: "Schreibweise ergänzen · " + root.solution.alternatives.count + "/6"
                symbol: "plus"
                enabled: !root.solution.full
                onClicked: {
                    root.solution.addVariant()
                    spellings.itemAt(spellings.count - 1).forceActiveFocus(Qt.TabFocusReason)
                }
            }
            QuizReplyTest {
                width: parent.width
                question: root.solution.question
                accepts: reply => root.solution.accepts(reply)
            }
        }
    }
}
