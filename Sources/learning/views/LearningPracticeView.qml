import QtQuick
import Tavvel
import VelariUI

// Where a learner practises a topic, task after task.
//     LearningPracticeView { practice: LearningPracticeController { session: …; collection: … } }
FocusScope {
    id: root

    required property LearningPracticeController practice
    property bool embedded: false // in another workspace, which has chosen the topic
    property NotebookWorkspace notebook // which keeps the sheets on which tasks are worked out

    readonly property LearningSession session: practice.session
    readonly property bool compact: width < 760 || Surroundings.accessibilityText
    property bool drawing: false // the answer is written by hand
    property bool showingHelp: true // until it is closed; then only who asks for help sees it again

    readonly property Item exercise: task.item
    readonly property string worked: notebook && practice.ready ? JSON.stringify([practice.topicID, practice.prompt]) : ""

    function enter(): void {
        if (exercise && visible && !drawing) // while somebody looks at notes, the keyboard stays there
            exercise.enter()
    }
    function begin(): void {
        enter()
        if (practice.judged)
            view.contentY = 0 // with the verdict, which a low window may not show beside the answer
        if (exercise && visible)
            exercise.tell()
    }
    function closeHelp(): void {
        const left = guidance.activeFocus // it had the keyboard
        showingHelp = false
        if (left && drawing)
            tools.current.forceActiveFocus(Qt.OtherFocusReason)
        else if (left)
            enter()
    }
    function submit(event: var): void {
        if (practice.canSubmit && !event.isAutoRepeat)
            session.submit()
    }

    Component.onCompleted: practice.begin(embedded)
    Keys.onReturnPressed: event => submit(event) // from wherever it does nothing else, such as the sheet to write on
    Keys.onEnterPressed: event => submit(event)
    Keys.onEscapePressed: event => {
        if (guidance.active)
            closeHelp()
        else
            event.accepted = false
    }

    Connections {
        target: root.session

        function onIssuesChanged(): void {
            if (root.session.inputIssue !== "" && root.exercise && root.visible)
                root.exercise.enter()
        }
        function onAnswerChanged(): void { // who writes sees it, below a long task too
            if (root.exercise?.answer.activeFocus)
                view.reveal(root.exercise.answer)
        }
    }
    QtObject { // each task is begun at the keyboard, and so is each topic
        readonly property string attempt: root.practice.attempt
        readonly property string topic: root.practice.topicID

        onAttemptChanged: Qt.callLater(root.begin)
        onTopicChanged: root.drawing = false
    }

    Item {
        id: toolbar

        x: VelariInset.card
        y: VelariInset.card + (root.compact ? VelariInset.railClearance : 0)
        width: parent.width - 2 * x
        height: Math.max(tools.height, topics.height)

        PracticeTools {
            id: tools

            objectName: "tools"
            drawing: root.drawing
            compact: root.compact
            sketches: root.notebook !== null
            ready: root.worked !== ""
            onSketchWanted: {
                sheets.itemAt(0).sketches.add()
                if (guidance.item) // it would cover the new sheet, which comes at the right
                    guidance.item.anchor = Qt.point(0, guidance.item.anchor.y)
            }
            onChosen: drawing => {
                root.drawing = drawing
                if (!drawing)
                    root.enter()
                else if (!LastInput.byKeys()) // else it stays at the button
                    forceActiveFocus()
            }
        }
        VelariSpinner {
            anchors.right: topics.left
            anchors.rightMargin: VelariGap.control
            anchors.verticalCenter: parent.verticalCenter
            visible: root.session.busy
            Accessible.name: "Laden"
        }
        VelariPicker {
            id: topics

            // A list of its own: that of the practice is put together anew for each title that is looked at.
            readonly property list<string> titles: root.practice.topics
            readonly property int count: titles.length

            objectName: "topics"
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            width: visible ? Math.min(implicitWidth, 286 * Math.max(1, Surroundings.textScale), parent.width - tools.width - VelariGap.block) : 0
            visible: !root.embedded && count > 0
            enabled: !root.session.busy
            label: "Thema ändern"
            help: label
            iconOnly: root.compact
            values: Array.from({ length: count }, (_, index) => index)
            selected: root.practice.topic
            title: index => titles[index] ?? ""
            text: root.practice.topicTitle
            symbol: "books.vertical"
            onSelect: index => root.practice.select(index)
        }
    }
    Item {
        id: region

        x: VelariInset.card
        anchors.top: toolbar.bottom
        anchors.topMargin: VelariGap.control
        anchors.bottom: parent.bottom
        anchors.bottomMargin: VelariInset.card
        width: parent.width - 2 * x

        VelariScrollView {
            id: view

            objectName: "view"
            x: root.compact ? 0 : VelariInset.railClearance
            width: parent.width - 2 * x
            height: parent.height
            onContentHeightChanged: { // what is wrong with an answer has its place now
                if (root.session.inputIssue !== "" && root.exercise)
                    reveal(root.exercise.issue)
            }

            Column {
                property real giving: guidance.item?.low ? 1 : 0 // way to help that would lie over it

                x: VelariInset.panel // beside the scroll bar
                y: Math.max(0, Math.round((view.height - height) / 2 * (1 - giving)))
                width: view.width - 2 * x
                topPadding: VelariInset.panel
                bottomPadding: VelariInset.panel
                spacing: VelariGap.block

                Behavior on giving {
                    VelariAnimation {
                        motion: VelariMotion.contentChange
                    }
                }

                Column {
                    width: parent.width
                    visible: root.session.connectionIssue !== ""
                    spacing: VelariGap.control

                    VelariLabel {
                        objectName: "connectionIssue"
                        x: (parent.width - width) / 2
                        width: Math.min(implicitWidth, parent.width)
                        text: root.session.connectionIssue
                        symbol: "exclamationmark.triangle"
                        wrapMode: Text.Wrap

                        VelariNews.text: text
                        Accessible.role: Accessible.StaticText
                        Accessible.name: text
                    }
                    VelariActionStyle {
                        objectName: "reload"
                        x: (parent.width - width) / 2
                        text: "Stand neu laden"
                        symbol: "arrow.clockwise"
                        enabled: !root.session.busy
                        onClicked: root.session.resume()
                    }
                }
                Loader {
                    id: task

                    width: parent.width
                    focus: true
                    active: root.practice.ready
                    visible: active
                    sourceComponent: PracticeExercise {
                        practice: root.practice
                        compact: root.compact
                        drawing: root.drawing
                        room: region.height
                        showsHelp: root.showingHelp
                        onHelpToggled: shown => root.showingHelp = shown
                    }
                    onLoaded: root.enter()
                }
                VelariSpinner {
                    objectName: "loading"
                    x: (parent.width - width) / 2
                    visible: !root.practice.ready && root.session.connectionIssue === "" && root.session.inputIssue === ""
                    text: "Übung wird geladen …"
                }
            }
        }
        Repeater { // another task has other sheets
            id: sheets

            model: root.worked === "" ? [] : [root.worked]

            PracticeSketchLayer {
                id: sheet

                required property string modelData

                readonly property var task: JSON.parse(modelData)

                x: root.compact ? 0 : VelariInset.railClearance
                width: region.width - x
                height: region.height
                sketches: PracticeSketches {
                    notebook: root.notebook
                    topic: sheet.task[0]
                    prompt: sheet.task[1]
                }
            }
        }
        Loader {
            id: guidance

            anchors.fill: parent
            active: root.showingHelp && root.practice.helpKind !== ""
            sourceComponent: PracticeGuidance {
                practice: root.practice
                low: root.compact || !root.drawing && root.width < 1100
                onClosed: {
                    root.closeHelp()
                    root.enter()
                }

                NumberAnimation on opacity {
                    from: 0
                    to: 1
                    duration: Surroundings.reducedMotion ? 0 : 220
                }
            }
        }
    }
}
