import QtQuick
import QtQuick.Layouts
import Tavvel
import VelariUI

// Lists the questions of a quiz, each of which can be tried without a score.
VelariSheet {
    id: root

    required property PracticeQuizController quiz
    property StudioMusic music // which is quiet while a clip plays

    component Words: VelariText {
        Layout.fillWidth: true
        color: VelariTheme.text
        font: VelariTypography.body
        wrapMode: Text.Wrap
    }

    width: parent ? Math.min(600 * Math.max(1, Surroundings.textScale), parent.width - 2 * margins) : 0
    height: parent ? Math.min(560 * Math.max(1, Surroundings.textScale), parent.height - 2 * margins) : 0

    contentItem: ColumnLayout {
        spacing: VelariGap.section

        Words {
            objectName: "quizTitle"
            text: root.quiz.title
            font: VelariTypography.pageTitle
            elide: Text.ElideRight
            maximumLineCount: 2

            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        Words {
            text: "Üben ohne Wertung · Das Quiz bleibt unverändert."
            color: VelariTheme.muted
        }
        VelariSpinner {
            visible: root.quiz.loading
            text: "Quiz laden …"
        }
        Words {
            objectName: "quizFailure"
            visible: root.quiz.failed
            text: "Quiz konnte nicht geladen werden. Prüfe, ob der Ordner project.json und alle zugehörigen Medien enthält."
            color: VelariTheme.warning

            VelariNews.text: text
            Accessible.role: Accessible.Paragraph // no label, which screen readers say with a panel that opens
        }
        Words {
            visible: !root.quiz.loading && !root.quiz.failed && root.quiz.questions.length === 0
            text: "Dieses Quiz enthält noch keine Aufgaben."
        }
        VelariList {
            id: list

            objectName: "questions"
            Layout.fillWidth: true
            Layout.fillHeight: true
            spacing: VelariGap.control
            model: root.quiz.questions
            onCountChanged: { // the keyboard has waited for them where there was something to press
                if (count > 0 && close.activeFocus) {
                    positionViewAtBeginning()
                    itemAtIndex(0).forceActiveFocus(Qt.PopupFocusReason)
                }
            }
            delegate: VelariActionStyle {
                id: question

                required property int index
                required property string modelData

                objectName: "question" + index
                width: list.rowWidth
                activeFocusOnTab: ListView.isCurrentItem || activeFocus
                text: modelData
                onClicked: {
                    if (!root.visible) // pressed just as the list went
                        return
                    trial.active = false // the one before may still be fading
                    root.quiz.open(index)
                    trial.active = true
                }

                contentItem: VelariLabel {
                    text: question.text
                    color: question.labelColor
                    font: question.font
                    wrapMode: Text.Wrap
                }
            }
        }
        VelariActionStyle {
            id: close

            objectName: "closeQuiz"
            Layout.alignment: Qt.AlignRight
            text: "Schließen"
            focus: true
            onClicked: root.close()
        }
        Loader {
            id: trial

            active: false
            visible: false // its panel lies over the window; here it would add a gap below the last button
            sourceComponent: TrialPanel {
                music: root.music
                trial: root.quiz.trial
                visible: true
                onClosed: trial.active = false
            }
        }
    }
}
