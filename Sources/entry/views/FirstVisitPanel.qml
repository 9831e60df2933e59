import QtQuick
import QtQuick.Templates as T
import Tavvel
import VelariUI

// What stands in the window before anybody is in: the sign-in screen, which opens into the questions of a first visit.
// All of it moves by the time of the visit, so that closing runs the same way back.
FocusScope {
    id: root

    property alias visit: clock.visit // a FirstVisitTransition
    property bool animateOpening: false // the sign-in screen plays its own opening
    property bool direct: false // nothing moves, because the user asked for it
    property bool leaving: false // the studio takes over

    readonly property bool compact: width < StudioEntryPolicy.compactWindowWidth || Surroundings.accessibilityText
    readonly property real entryWidth: Math.round(Math.min(width * 0.88, compact ? 410 : 1004.5))
    readonly property real choiceWidth: Math.round(Math.min(width * 0.92, compact ? 553.5 : 1353))

    // Above and below what stands in the window. In a low one it goes first, before anything has to be scrolled.
    function air(content: real): real {
        return Math.max(VelariInset.label, Math.min(VelariInset.entry, (height - content) / 2))
    }

    // What it takes of the window, with some air around it.
    readonly property size shownSize: Qt.size(questions.active ? choiceWidth / 0.92 : entryWidth / 0.88,
                                              Math.max(stack.height, clock.seconds < 0.65 ? entry.height : 0)
                                              + 2 * VelariInset.entry)

    signal back // the user leaves the questions
    signal finished(var end) // a FirstVisitEnd
    signal proceeded // the user wants to come in

    FirstVisitClock {
        id: clock
    }
    FrameAnimation {
        running: clock.running
        onTriggered: clock.follow()
    }
    Shortcut { // until the questions have a button of their own for it
        sequence: "Esc"
        enabled: root.enabled && !clock.open && !clock.idle
        onActivated: root.back()
    }

    VelariScrollView {
        id: page

        anchors.fill: parent
        anchors.leftMargin: Math.round((parent.width - (questions.active ? root.choiceWidth : root.entryWidth)) / 2) // so that no scroll bar lies on the desktop
        anchors.rightMargin: anchors.leftMargin
        cornerRadius: VelariRadius.panel
        T.ScrollBar.vertical: VelariScrollBar { // on the paper, not beside the book that stands out of it
            readonly property real above: stack.y + entry.y + entry.sheet.y
            readonly property real below: room.height - above - entry.sheet.height

            topPadding: (questions.active ? 0 : above) + entry.sheet.radius
            bottomPadding: (questions.active ? 0 : below) + entry.sheet.radius
            ink: questions.active ? VelariTheme.text : EntryInk.text
        }

        Item {
            id: room

            width: page.width
            height: Math.max(page.height, stack.height + 2 * root.air(stack.height))

            Item {
                id: stack

                // From the greeting to the questions. In a small window it moves what it holds, and so must not jump.
                readonly property real way: StudioMotion.progress(clock.seconds, 0, 0.3)
                readonly property real above: Math.max(0, -entry.y) // a greeting in large letters is higher

                anchors.centerIn: parent
                width: questions.active ? Math.max(entry.width, questions.width) : entry.width
                height: Math.round(entry.height + way * (questions.needed - entry.height))

                WelcomePaper { // in place of the entry's own, which lies above the wave
                    anchors.fill: entry
                    visible: clock.seconds >= 0.15 && opacity > 0
                    compact: root.compact
                    opacity: 1 - StudioMotion.progress(clock.seconds, 0.49, 0.16)
                }
                EntryWave {
                    anchors.fill: parent // a binding for its height stops following once the page scrolls
                    anchors.topMargin: -stack.above
                    above: stack.above
                    visible: clock.seconds >= 0.15
                    compact: root.compact
                    seconds: clock.seconds
                    source: Qt.rect(entry.x + entry.book.x, stack.above + entry.y + entry.book.y, entry.book.width, entry.book.height)
                }
                StudioEntry {
                    id: entry

                    anchors.horizontalCenter: parent.horizontalCenter
                    y: Math.round(Math.max(root.air(height), (room.height - height) / 2)) - stack.y
                    width: root.entryWidth
                    height: implicitHeight
                    focus: !questions.active
                    compact: root.compact
                    animateOpening: root.animateOpening
                    direct: root.direct
                    leaving: root.leaving
                    waveTime: clock.seconds
                    busy: !clock.idle
                    onProceeded: root.proceeded()
                }
                Loader { // ready by the time that it is seen
                    id: questions

                    readonly property real needed: item ? Math.max(item.implicitHeight, Math.min(root.height - 2 * VelariInset.entry, 0.47 * width)) : 0

                    anchors.centerIn: parent
                    width: root.choiceWidth
                    height: stack.height
                    active: !clock.idle
                    focus: active
                    visible: opacity > 0
                    opacity: StudioMotion.progress(clock.seconds, 0.55, 0.16)
                    Component.onCompleted: setSource("ActivityChoice.qml", { // by its file, which only newcomers need
                        focus: true,
                        compact: Qt.binding(() => root.compact),
                        seconds: Qt.binding(() => clock.seconds),
                        open: Qt.binding(() => clock.open)
                    })

                    Connections {
                        target: questions.item

                        function onBack() {
                            root.back()
                        }
                        function onFinished(end) {
                            root.finished(end)
                        }
                    }
                }
                TavvelMark { // flies from the greeting to the top of the questions
                    id: mark

                    readonly property real way: StudioMotion.progress(clock.seconds, 0.1, 0.65)
                    readonly property real hop: Math.sin(Math.PI * StudioMotion.progress(clock.seconds, 0.58, 0.34))
                    readonly property rect from: { // mapToItem doesn't tell when it gives something else
                        [clock.seconds, stack.width, stack.height, entry.height, entry.y]
                        return entry.mark.mapToItem(stack, 0, 0, entry.mark.width, entry.mark.height)
                    }

                    x: from.x + from.width / 2 + way * (stack.width / 2 - from.x - from.width / 2) - width / 2
                    y: from.y + from.height / 2 + way * (VelariInset.entry - from.y - from.height / 2) - height / 2 - 8 * hop * hop
                    width: from.width + way * (46 - from.width)
                    height: width
                    visible: clock.seconds > 0
                    progress: clock.lift
                    whiteness: StudioMotion.progress(clock.seconds, 0.34, 0.16)
                }
                VelariSpinner {
                    anchors.centerIn: parent
                    size: 32
                    visible: opacity > 0
                    opacity: waited.running || !clock.checking ? 0 : 1
                    color: EntryInk.text

                    Accessible.name: "Lokales Profil wird geöffnet"

                    Timer { // mostly it takes no time that one could see
                        id: waited

                        interval: 400
                        running: clock.checking
                    }
                }
            }
        }
    }
}
