import QtQuick
import Tavvel
import VelariUI

// The ways to learn: topics, quizzes to be tried, and the user's own tasks.
Column {
    id: root

    required property DashboardState dashboard

    signal sketchWanted(var task) // the id of one of the user's own, or null

    readonly property LearningDeskController desk: LearningDeskController {
        dashboard: root.dashboard
    }
    readonly property PracticeQuizController quiz: PracticeQuizController {}

    function write(task) {
        editor.setSource("OwnTaskEditor.qml", {collection: root.dashboard.tasks, task: task ?? ""})
    }

    function tryQuiz() {
        if (!trying.item)
            trying.setSource("PracticeQuiz.qml", {quiz: root.quiz, music: musicBreak.findMusic()})
        trying.item.open()
    }

    component Note: VelariText {
        width: parent.width
        color: VelariTheme.muted
        font: VelariTypography.body
        wrapMode: Text.Wrap
    }

    spacing: VelariGap.control
    visible: desk.shown

    VelariActionRow {
        width: parent.width

        Repeater {
            model: root.desk.shown ? root.desk.tools : []

            VelariMenuButton {
                id: tool

                required property learningDeskTool modelData

                readonly property bool plays: modelData.name === "play"
                readonly property bool sketches: modelData.name === "sketch"

                objectName: modelData.topic ? "practise" : modelData.name
                text: modelData.topic ? "Üben" : plays ? "Quiz üben" : sketches ? "Skizze" : "Lernaufgabe erstellen"
                symbol: modelData.topic ? "book" : plays ? "" : sketches ? "pencil.tip" : "plus"
                opensMenu: plays
                enabled: !modelData.topic || !root.dashboard.learning.busy
                help: modelData.topic ? modelData.title : ""
                onClicked: {
                    if (modelData.topic)
                        root.desk.practise(modelData.name)
                    else if (plays)
                        quizzes.popup(tool, 0, tool.height + VelariGap.caption)
                    else if (sketches)
                        root.sketchWanted(null)
                    else
                        root.write(null)
                }
            }
        }
        VelariMenuButton {
            id: own

            objectName: "tasks"
            visible: tasks.all.length > 0
            text: "Meine Lernaufgaben (" + tasks.all.length + ")"
            onClicked: tasks.popup(own, 0, own.height + VelariGap.caption)
        }
    }
    Note {
        visible: root.desk.hasTasks && !root.desk.readable
        text: "Die lokale Aufgabensammlung ist beschädigt oder braucht eine neuere Version von Tavvel. "
              + "Sie bleibt erhalten."
        color: VelariTheme.warning
    }
    Note {
        visible: root.desk.tools.length === 0
        text: "Im Profil kannst du Lernwerkzeuge einblenden."
    }

    VelariLongMenu {
        id: quizzes

        things: root.dashboard.projects
        entry: VelariMenuItem {
            required property var thing // a DashboardProject

            text: thing.title
            onTriggered: {
                root.quiz.openProject(root.dashboard, thing.id, thing.title)
                root.tryQuiz()
            }
        }

        VelariMenuItem {
            text: "Erhaltenen Projektordner öffnen …"
            onTriggered: received.show()
        }
        VelariMenuItem {
            text: "Beispielquiz · Geografie"
            onTriggered: {
                root.quiz.openExample()
                root.tryQuiz()
            }
        }
    }
    VelariLongMenu {
        id: tasks

        // A list of its own: that of the desk is put together anew for each task that is looked at.
        readonly property list<learningDeskTask> all: root.desk.tasks
        readonly property bool sketches: root.desk.sketches

        things: all
        entry: VelariLateMenu {
            id: actions

            required property learningDeskTask thing

            title: thing.prompt
            entries: VelariLateEntries {
                VelariMenuItem {
                    text: actions.thing.usable ? "Üben" : "Vor dem Üben bitte bearbeiten"
                    enabled: actions.thing.usable && !root.dashboard.learning.busy
                    onTriggered: root.desk.practiseTask(actions.thing.id)
                }
                VelariMenuItem {
                    text: "Bearbeiten"
                    onTriggered: root.write(actions.thing.id)
                }
                VelariMenuItem {
                    text: "Skizze"
                    visible: tasks.sketches
                    height: visible ? implicitHeight : 0
                    onTriggered: root.sketchWanted(actions.thing.id)
                }
                VelariMenuSeparator {}
                VelariMenuItem {
                    text: "Aus Sammlung entfernen …"
                    destructive: true
                    enabled: !root.dashboard.learning.busy
                    onTriggered: {
                        removing.task = actions.thing
                        removing.open()
                    }
                }
            }
        }
    }
    VelariAlert {
        id: removing

        property learningDeskTask task

        title: "Aufgabe aus der Sammlung entfernen?"
        message: `„${task.prompt}“ lässt sich danach nicht mehr öffnen. Skizze und Lernstand bleiben separat gespeichert. `
                 + "Vorlagen bleiben erhalten."
        confirm: "Entfernen"
        destructive: true
        onConfirmed: root.desk.removeTask(task.id)
    }
    VelariFileChoice {
        id: received

        kind: FileChoice.Folder
        title: "Erhaltenen Projektordner öffnen"
        folder: UserFolders.downloads
        onChosen: folders => {
            root.quiz.openReceived(folders[0])
            root.tryQuiz()
        }
    }
    Loader {
        id: trying

        QuizMusicBreak {
            id: musicBreak
        }
    }
    Loader {
        id: editor

        Connections {
            target: editor.item

            function onClosed() {
                editor.source = ""
            }
        }
    }
}
