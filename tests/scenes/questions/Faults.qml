import QtQuick
import Samples
import Tavvel
import VelariUI

// Editors with each fault that their questions can have, and what trying them says then. `kinds` names them, parted by
// "|"; an empty question of each comes first. `opened` unfolds all that they have, with `reply` as the answer to try.
Rectangle {
    id: scene

    property string kinds: "Single Choice"
    property string fault // this one alone
    property real editorWidth: 560
    property bool compact: false
    property bool opened: false
    property string reply
    property bool pictures: false // fill the places, also that beside the prompt
    property string clip // file of the clip that they ask about
    property string notice // of the pictures that they were given

    function unfold(item: var): void {
        if (item.accepts) // a QuizReplyTest
            item.reply = reply
        if (item.expanded === false)
            item.expanded = true
        for (const child of Array.from(item.children))
            unfold(child)
    }

    color: VelariTheme.questionBody
    Component.onCompleted: {
        const all = []
        for (const kind of kinds.split("|")) {
            sample.sample = kind
            for (const name of fault ? [fault] : ["", ...sample.faults])
                all.push({ kind: kind, fault: name })
        }
        cases.model = all
    }

    SampleQuestion {
        id: sample
    }
    Timer {
        interval: 200
        running: scene.opened
        onTriggered: scene.unfold(flow)
    }
    Flow {
        id: flow

        anchors.fill: parent
        anchors.margins: 20
        flow: Flow.TopToBottom
        spacing: 24

        Repeater {
            id: cases

            Column {
                id: one

                required property var modelData

                width: scene.editorWidth
                spacing: 6

                Text {
                    text: one.modelData.kind + " · " + (one.modelData.fault || "Leer")
                    color: VelariTheme.muted
                    font.pixelSize: 11
                }
                CreatorQuestionEditor {
                    width: parent.width
                    compact: scene.compact
                    imageNotice: scene.notice
                    question: SampleQuestion {
                        id: asked

                        sample: one.modelData.kind
                        written: one.modelData.fault !== ""
                        fault: one.modelData.fault
                        pictures: scene.pictures
                        clip: scene.clip
                    }
                    Velari.embeddedQuestion: true
                }
                Loader { // once the question is there
                    active: false
                    sourceComponent: Loader {
                        id: told

                        property QuestionTrialController trial: QuestionTrialController {
                            source: asked
                        }

                        active: trial.problem !== ""
                        sourceComponent: QuestionTrialView {
                            trial: told.trial
                        }
                    }
                    Component.onCompleted: active = true
                }
            }
        }
    }
}
