import QtQuick
import Tavvel
import VelariUI

// The questions that follow an activity, one after another on the same sheet of paper.
Item {
    id: root

    required property FirstChoiceController choice
    property bool compact: false
    property bool narrow: false
    property real progress: 1 // of its arrival
    property real title: VelariTypography.entryHeadingSize // size of the largest texts of the entry, in pixels
    property Item source // the activity's symbol in the list, which flies to the top

    readonly property firstStep step: choice.step
    readonly property Page front: turned ? second : first

    property bool turned: false // the second page is read
    property real turn: turned ? 1 : 0 // how far it has come
    property real widest: step.searching ? 1080 : 890 // that the paper may be
    property var flight: null // where the symbol comes from, from its place

    signal lead(Item item) // gets the keyboard

    function show(page: Page): void {
        page.step = choice.step
        Surroundings.announce([step.question, step.note].filter(Boolean).join(" "))
        Qt.callLater(begin) // once it can be used
    }
    function begin(): void {
        if (front.item)
            lead(front.item.first())
    }

    implicitHeight: sheet.y + sheet.height
    onProgressChanged: {
        if (flight === null && source && progress > 0) // everything lies in its place by now
            flight = source.mapToItem(symbol, 0, 0)
    }
    Component.onCompleted: show(first)

    Connections {
        target: root.choice

        function onStepChanged(): void {
            root.turned = !root.turned
            root.show(root.front)
        }
    }

    Behavior on turn {
        VelariAnimation {
            motion: VelariMotion.entryStep
        }
    }
    Behavior on widest {
        VelariAnimation {
            motion: VelariMotion.entryStep
        }
    }

    component Page: Loader {
        id: page

        required property real presence // from 0 to 1
        property firstStep step

        x: root.compact ? VelariInset.panel + VelariInset.compact : VelariInset.header + VelariInset.large
        y: (root.compact ? VelariInset.panel : VelariInset.header) + (1 - opacity) * VelariInset.section
        width: sheet.width - x - (root.compact ? VelariInset.panel : VelariInset.header) - VelariInset.large
        active: step.question !== "" && (root.front === page || presence > 0)
        enabled: root.front === page
        opacity: StudioMotion.progress(presence, 0.35, 0.65) // one goes before the other comes
        sourceComponent: step.searching ? search : cards

        Component {
            id: cards

            FirstStepCards {
                step: page.step
                accent: root.choice.accent
                compact: root.compact
                narrow: root.narrow
                progress: root.progress
                onPicked: route => root.choice.pick(route)
            }
        }
        Component {
            id: search

            TopicSearch {
                choice: root.choice
                compact: root.compact
            }
        }
    }

    Column {
        id: header

        width: parent.width
        spacing: VelariGap.control
        opacity: root.progress

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: VelariGap.control

            VelariIcon {
                id: symbol

                anchors.verticalCenter: parent.verticalCenter
                symbol: root.choice.activities[root.choice.selected]?.symbol ?? ""
                font: VelariTypography.pageTitle
                color: EntryInk.paper
                transform: Translate {
                    x: (1 - root.progress) * (root.flight?.x ?? 0)
                    y: (1 - root.progress) * (root.flight?.y ?? 0) - 6 * Math.sin(Math.PI * root.progress)
                }
            }
            Text {
                anchors.verticalCenter: parent.verticalCenter
                text: root.step.name
                textFormat: Text.PlainText
                color: EntryInk.paper
                font: VelariTypography.pageTitle
            }
        }
        Text {
            objectName: "question"
            width: parent.width
            text: root.step.question
            textFormat: Text.PlainText
            color: EntryInk.paper
            font: VelariTypography.entryHeading(root.title * (root.compact ? 0.64 : 0.9))
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap

            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        VelariText {
            width: parent.width
            visible: text !== ""
            text: root.step.note
            color: EntryInk.paper
            font: VelariTypography.pageTitle
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
        }
    }
    PaperSheet {
        id: sheet

        anchors.horizontalCenter: parent.horizontalCenter
        y: header.height + (root.compact ? VelariGap.panel : VelariGap.sections)
        width: Math.min(parent.width, root.widest)
        height: first.height + root.turn * (second.height - first.height) + 2 * (root.compact ? VelariInset.panel : VelariInset.header)
        center: root.choice.notchCenter
        depth: root.choice.notchDepth
        reserve: VelariInset.large
        reveal: StudioMotion.progress(root.progress, 0, 0.82)

        Item {
            width: sheet.uncovered
            height: parent.height
            clip: true

            Page {
                id: first

                presence: 1 - root.turn
            }
            Page {
                id: second

                presence: root.turn
            }
        }
    }
}
