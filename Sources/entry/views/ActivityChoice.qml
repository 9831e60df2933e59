import QtQuick
import Tavvel
import VelariUI

// Asks newcomers what they want to do first, shows an example of it, and then asks what narrows it down. Where there is
// room for one column only, the example takes the place of the list.
FocusScope {
    id: root

    property bool compact: false
    property real seconds: Infinity // time of the visit, by which everything comes to its place
    property bool open: true // it takes input

    readonly property real title: VelariTypography.entryHeadingSize * Surroundings.textScale
    readonly property real side: compact ? VelariInset.field : 60
    readonly property real room: width - 2 * side
    readonly property real column: compact ? room : (room - VelariGap.columns) / 2
    readonly property real gap: compact ? VelariGap.panel : VelariGap.sections
    readonly property real coming: StudioMotion.progress(seconds, 0.65, 0.45)

    readonly property bool trying: visit.showingExample && !visit.personalizing
    property real example: visit.showingExample ? 1 : 0 // how far it has come
    property real personal: visit.personalizing ? 1 : 0 // how far the further questions have come
    property real notchCenter: visit.notchCenter
    property real notchDepth: visit.notchDepth

    signal back // there is nothing before this
    signal finished(var end) // a FirstVisitEnd

    function lead(item: Item): void {
        item.forceActiveFocus(Qt.OtherFocusReason)
    }
    function leadThroughExample(): void {
        if (trying && !visit.switching)
            lead(tried.next ?? tried.question)
    }

    implicitHeight: stage.y + stage.height + gap + bar.height + VelariInset.header
    enabled: open
    onOpenChanged: {
        if (open)
            lead(heading)
    }
    Component.onCompleted: {
        if (open)
            lead(heading)
    }
    onTryingChanged: {
        if (!visit.showingExample)
            lead(rows.itemAt(visit.selected))
    }

    Behavior on example {
        VelariAnimation {
            motion: VelariMotion.entryWelcome
        }
    }
    Behavior on personal {
        VelariAnimation {
            motion: VelariMotion.entryStep
        }
    }
    Behavior on notchCenter {
        VelariAnimation {
            motion: VelariMotion.entryWelcome
        }
    }
    Behavior on notchDepth {
        VelariAnimation {
            motion: VelariMotion.entryWelcome
        }
    }

    FirstChoiceController {
        id: visit

        onLeft: root.back()
        onFinished: end => root.finished(end)
        onChanged: cover.fresh = true
        onExampleChanged: Qt.callLater(root.leadThroughExample) // once it is there
    }
    FrameAnimation {
        running: visit.switching
        onTriggered: visit.follow()
    }
    DragHandler { // from the left edge back to the list
        property point from
        property point way

        target: null
        enabled: root.compact && root.trying
        onCentroidChanged: {
            if (active) {
                from = centroid.pressPosition
                way = Qt.point(centroid.position.x - from.x, centroid.position.y - from.y)
            }
        }
        onActiveChanged: {
            if (!active && visit.leadsBack(from.x, way))
                visit.goBack()
        }
    }

    component BarButton: VelariPlainButton {
        implicitHeight: Math.max(VelariSize.welcomeButton, implicitContentHeight + topPadding + bottomPadding)
        ink: EntryInk.paper
        ringInk: EntryInk.paper
        font: VelariTypography.pageTitle
        opacity: root.coming

        Accessible.ignored: !enabled // as long as nobody can use it
    }

    Item { // the questions, which lie on each other while they change
        id: stage

        x: root.side
        y: StudioMotion.cueSize
        width: root.room
        height: choices.height + root.personal * (steps.height - choices.height)

        Column {
            id: choices

            width: parent.width
            spacing: root.gap
            visible: opacity > 0
            enabled: !visit.personalizing
            opacity: 1 - StudioMotion.progress(root.personal, 0, 0.6)

            Text {
                id: heading

                objectName: "heading"
                width: parent.width
                text: "Was möchtest du zuerst machen?"
                color: EntryInk.paper
                font: VelariTypography.entryHeading(root.title * (root.compact ? 0.64 : 0.9))
                horizontalAlignment: Text.AlignHCenter
                wrapMode: Text.Wrap
                opacity: StudioMotion.progress(root.seconds, 0.57, 0.3)
                transform: Translate {
                    y: (1 - root.coming) * 16
                }

                Accessible.role: Accessible.Heading
                Accessible.name: text
                Accessible.focusable: true
                Accessible.ignored: !enabled
            }
            Item {
                width: parent.width
                height: Math.max(list.height, root.example * sample.height)

                PaperSheet {
                    id: sample

                    x: root.compact ? (1 - root.example) * VelariInset.wide
                                    : parent.width - width - (1 - root.example) * VelariGap.columns
                    anchors.verticalCenter: parent.verticalCenter
                    width: root.column
                    height: Math.max(root.compact ? 320 : list.height, tried.height + 2 * tried.inset)
                    visible: opacity > 0
                    enabled: visit.showingExample
                    opacity: root.example
                    notchedLeft: true
                    center: root.notchCenter
                    depth: root.notchDepth
                    reserve: list.reserve

                    ActivityExample {
                        id: tried

                        readonly property real inset: root.compact ? VelariInset.panel : VelariInset.large

                        x: inset + VelariInset.large
                        anchors.verticalCenter: parent.verticalCenter
                        width: parent.width - x - inset
                        choice: visit
                        title: root.title
                    }
                }
                PaperSheet {
                    id: list

                    x: root.compact ? -root.example * VelariInset.wide
                                    : (1 - root.example) * (parent.width - width) / 2
                    anchors.verticalCenter: parent.verticalCenter
                    width: root.column
                    height: rows.height + 2 * rows.inset
                    visible: opacity > 0
                    enabled: !root.compact || !visit.showingExample
                    opacity: root.compact ? 1 - root.example : 1
                    center: root.notchCenter
                    depth: root.notchDepth
                    reserve: root.compact ? VelariInset.large : 0
                    reveal: root.coming

                    Item {
                        width: list.uncovered
                        height: parent.height
                        clip: list.reveal < 1

                        Column {
                            id: rows

                            readonly property real inset: root.compact ? VelariInset.field : VelariInset.header

                            function itemAt(place: int): Item {
                                return entries.itemAt(place)?.row ?? null
                            }

                            x: inset
                            y: inset
                            width: list.width - 2 * inset - VelariInset.large
                            spacing: VelariGap.caption
                            opacity: StudioMotion.progress(root.seconds, 0.77, 0.24)

                            Repeater {
                                id: entries

                                model: visit.activities

                                Column {
                                    required property firstActivity modelData
                                    required property int index

                                    readonly property Item row: button

                                    width: rows.width
                                    spacing: rows.spacing

                                    VelariDivider {
                                        width: parent.width
                                        visible: index > 0
                                        color: Qt.alpha(EntryInk.text, 0.14)
                                    }
                                    FirstActivityRow {
                                        id: button

                                        objectName: modelData.title
                                        width: parent.width
                                        activity: modelData
                                        chosen: index === visit.selected
                                        compact: root.compact
                                        onClicked: visit.select(index)
                                    }
                                }
                            }
                        }
                    }
                }
            }
        }
        Loader {
            id: steps

            width: parent.width
            active: visit.personalizing || root.personal > 0
            enabled: visit.personalizing
            sourceComponent: FirstSteps {
                choice: visit
                compact: root.compact
                narrow: root.width < 328
                progress: root.personal
                title: root.title
                source: root.compact ? null : rows.itemAt(visit.selected).symbolItem
                onLead: item => root.lead(item)
            }
        }
    }
    MouseArea { // whoever double clicks answers only what they have read, not what their first click has brought
        id: cover

        property bool fresh: false // there is something else than at the last click

        anchors.fill: stage
        onPressed: mouse => {
            mouse.accepted = fresh && LastInput.again()
            fresh = mouse.accepted
        }
    }
    Item {
        id: bar

        x: root.side
        y: parent.height - height - VelariInset.header
        width: root.room
        height: Math.max(previous.height, skip.height)

        BarButton {
            id: previous

            objectName: "back"
            text: "Zurück"
            symbol: "arrow.left"
            shortcut: "Esc"
            onClicked: visit.goBack()
        }
        BarButton {
            id: skip

            objectName: "skip"
            anchors.right: parent.right
            text: "Überspringen"
            onClicked: visit.skip()
        }
    }
}
