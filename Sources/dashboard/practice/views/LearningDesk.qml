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

            VelariActionStyle {
                id: tool

                required property learningDeskTool modelData

                readonly property bool plays: modelData.name === "play"
                readonly property bool sketches: modelData.name === "sketch"

                objectName: modelData.topic ? "practise" : modelData.name
                text: modelData.topic ? "Üben" : plays ? "Quiz üben" : sketches ? "Skizze" : "Lernaufgabe erstellen"
                symbol: modelData.topic ? "book" : plays ? "chevron.down" : sketches ? "pencil.tip" : "plus"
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
        VelariActionStyle {
            id: own

            objectName: "tasks"
            visible: root.desk.tasks.length > 0
            text: "Meine Lernaufgaben (" + root.desk.tasks.length + ")"
            symbol: "chevron.down"
            onClicked: tasks.popup(own, 0, own.height + VelariGap.caption)
        }
    }
    Note {
        visible: root.desk.hasTasks && !root.desk.readable
        text: "Die lokale Aufgabensammlung ist nicht lesbar. Sie bleibt erhalten."
        color: VelariTheme.warning
    }
    Note {
        visible: root.desk.tools.length === 0
        text: "Im Profil kannst du Lernwerkzeuge einblenden."
    }

    VelariMenu {
        id: quizzes

        readonly property int fixed: 2 // entries before the projects
        property int made: 0 // of the projects

        // Entries for hundreds of projects take time: a window shows the first ones, and the others follow.
        function more(): void {
            const next = root.dashboard.projects.slice(made, made + 40)
            made += next.length
            for (const project of next)
                entry.createObject(contentItem, {project: project})
        }
        function empty(): void {
            made = 0
            while (count > fixed)
                removeItem(itemAt(count - 1))
        }

        onAboutToShow: {
            empty()
            more()
        }
        onClosed: { // once the chosen one has done its work
            Qt.callLater(() => {
                if (!visible)
                    empty()
            })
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
    Timer {
        interval: 30
        repeat: true
        running: quizzes.opened && quizzes.made < root.dashboard.projects.length
        onTriggered: quizzes.more()
    }
    Component {
        id: entry

        VelariMenuItem {
            required property var project // a DashboardProject

            text: project.title
            onTriggered: {
                root.quiz.openProject(root.dashboard, project.id, project.title)
                root.tryQuiz()
            }
        }
    }
    VelariMenu {
        id: tasks

        Instantiator {
            model: root.desk.tasks
            delegate: VelariMenu {
                required property learningDeskTask modelData

                title: modelData.prompt

                VelariMenuItem {
                    text: modelData.usable ? "Üben" : "Vor dem Üben bitte bearbeiten"
                    enabled: modelData.usable && !root.dashboard.learning.busy
                    onTriggered: root.desk.practiseTask(modelData.id)
                }
                VelariMenuItem {
                    text: "Bearbeiten"
                    onTriggered: root.write(modelData.id)
                }
                VelariMenuItem {
                    text: "Skizze"
                    visible: root.desk.sketches
                    height: visible ? implicitHeight : 0
                    onTriggered: root.sketchWanted(modelData.id)
                }
                VelariMenuSeparator {}
                VelariMenuItem {
                    text: "Aus Sammlung entfernen …"
                    destructive: true
                    enabled: !root.dashboard.learning.busy
                    onTriggered: {
                        removing.task = modelData
                        removing.open()
                    }
                }
            }
            onObjectAdded: (index, menu) => tasks.insertMenu(index, menu)
            onObjectRemoved: (index, menu) => tasks.removeMenu(menu)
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

        options: ({view: root, title: "Erhaltenen Projektordner öffnen", nameFilters: ["Projekt (project.json)"]})
        onAccepted: dialog => {
            root.quiz.openReceived(dialog.selectedFile)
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
