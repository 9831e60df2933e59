import QtQuick
import Tavvel
import VelariUI

// Shows how players uncover four pictures, one after another.
VelariSheet {
    id: root

    required property QuestionController source // whose pictures they are; what changes meanwhile isn't seen

    property int steps: 0
    readonly property int uncovered: pictures.visibleAtStart + steps

    width: parent ? Math.min(VelariSize.pictureWidth, parent.width - 2 * margins) : VelariSize.pictureWidth
    padding: 20

    Column {
        Velari.questionSurface: true
        spacing: VelariGap.section

        QuestionTrialController {
            id: copy

            source: root.source
        }
        QuizVisualController {
            id: pictures

            question: copy.question
        }
        Item {
            width: parent.width
            height: Math.max(close.height, kind.height)

            Text {
                id: kind

                anchors.verticalCenter: parent.verticalCenter
                width: close.x - VelariGap.regular
                text: copy.question.kind
                color: VelariTheme.text
                font: VelariQuestionType.heading
                wrapMode: Text.Wrap
                maximumLineCount: 2
                elide: Text.ElideRight
            }
            TrialCloseButton {
                id: close

                anchors.right: parent.right
                onClicked: root.close()
            }
        }
        Grid {
            id: grid

            width: parent.width
            columns: 2
            spacing: 8

            Repeater {
                model: 4

                VelariPlate {
                    id: cell

                    required property int index
                    readonly property bool shown: index < root.uncovered

                    width: (grid.width - 8) / 2
                    height: 166
                    radius: VelariTheme.radius
                    color: Qt.alpha(VelariTheme.base, 0.62)
                    line: Qt.alpha(VelariTheme.muted, 0.26)

                    Accessible.role: Accessible.Graphic
                    Accessible.name: `Bild ${index + 1}${shown ? "" : " verdeckt"}`

                    VelariIcon {
                        anchors.centerIn: parent
                        visible: !cell.shown
                        symbol: "questionmark"
                        color: VelariTheme.text
                        font: VelariTypography.title
                    }
                    Loader {
                        anchors.fill: parent
                        active: cell.shown
                        sourceComponent: QuizFramedImage {
                            image: pictures.assets.at(cell.index).picture
                            filter: pictures.filter

                            Accessible.ignored: true
                        }
                    }
                }
            }
        }
        Item {
            readonly property bool narrow: count.width + VelariGap.regular > again.x // the buttons stand below it

            width: parent.width
            height: next.y + next.height

            VelariText {
                id: count

                objectName: "uncoveredCount"
                y: parent.narrow ? 0 : (next.height - height) / 2
                text: root.uncovered + " von 4 sichtbar"
                color: VelariTheme.text
                font: VelariQuestionType.detail
            }
            VelariActionStyle {
                id: again

                objectName: "coverAgain"
                x: next.x - width - VelariGap.regular
                y: next.y
                text: "Zurücksetzen"
                symbol: "arrow.counterclockwise"
                enabled: root.steps > 0
                onClicked: root.steps = 0
            }
            VelariActionStyle {
                id: next

                objectName: "uncoverNext"
                anchors.right: parent.right
                y: parent.narrow ? count.height + VelariGap.regular : 0
                text: "Aufdecken"
                symbol: "eye"
                shortcut: close.activeFocus || again.activeFocus ? "" : "Return" // else that one is meant
                enabled: root.uncovered < 4
                onClicked: {
                    const byKeyboard = activeFocus
                    ++root.steps
                    if (byKeyboard && !enabled)
                        again.forceActiveFocus(Qt.TabFocusReason) // or one more Return would close the sheet
                }
            }
        }
    }
}
