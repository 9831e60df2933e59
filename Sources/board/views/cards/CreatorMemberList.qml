import QtQuick
import Tavvel
import VelariUI

// The questions of an opened card: the single one that it is, the list of a stage, or one of that list with a way back.
Item {
    id: root

    required property CreatorCard card
    required property ProjectSession session
    property PrivatePages pages // of the author, where there are some

    // One content makes room for another: first the old one fades, then the new one comes up.
    property real shown: card.member
    property alias progress: reveal.progress
    property real faded: 1 // how much was to be seen of the old one

    readonly property bool listed: shown !== 0 && questions.count > 0 && questions.place(shown) >= 0
    readonly property bool leaving: shown !== card.member
    readonly property real measured: visible && card.ready && !leaving ? Math.ceil(implicitHeight) : 0 // once it is whole
    readonly property bool editing: visible && card.usable && !card.carried && !leaving && (card.question || listed)

    function report(): void {
        if (measured > 0)
            card.measured(measured)
    }

    Velari.questionSurface: true
    implicitHeight: content.implicitHeight + 2 * VelariInset.tile

    Component.onCompleted: shown = card.member // from now on it follows by the reveal
    onLeavingChanged: {
        if (leaving) {
            faded = CreatorMemberReveal.visibility(progress, false)
            progress = 0
        }
    }
    onMeasuredChanged: Qt.callLater(report) // once its parts have all changed
    onEditingChanged: { // whoever opens a question wants to write
        if (editing && card.keyboard && !content.activeFocus)
            content.forceActiveFocus(Qt.OtherFocusReason)
        card.editing = editing
    }
    onProgressChanged: {
        if (progress >= CreatorMemberReveal.handover)
            shown = card.member
    }

    VelariSeenMotion {
        id: reveal

        motion: VelariMotion.member
        running: progress < 1
    }
    CreatorMembers {
        id: questions

        session: root.session
        stage: root.card.question ? 0 : root.card.floorID
    }
    Loader {
        id: content

        x: VelariInset.tile
        y: VelariInset.tile + (root.leaving ? 0 : CreatorMemberReveal.offset(root.progress))
        width: parent.width - 2 * x
        opacity: root.leaving ? root.faded * CreatorMemberReveal.visibility(root.progress, true)
                              : CreatorMemberReveal.visibility(root.progress, false)
        scale: root.leaving ? 1 : CreatorMemberReveal.scale(root.progress)
        transformOrigin: Item.Top
        sourceComponent: root.card.question ? single : root.listed ? member : list
    }

    component Editor: CreatorQuestionEditor {
        id: editor

        required property real number // of the question

        Velari.embeddedQuestion: true // the card has a head of its own
        question: ProjectQuestion {
            session: root.session
            question: editor.number
            onImagesWanted: slot => root.card.imagesWanted(editor.number, slot)
            onImagesDropped: (slot, files) => root.card.imagesDropped(editor.number, slot, files)
        }
        compact: root.card.compact
        viewportHeight: root.card.viewHeight
        imageNotice: root.card.imageNotice
        imageNoticeInk: root.card.imageNoticeInk
        offersSketch: root.pages !== null && root.pages.offersSketch
        onSketchWanted: root.pages.sketchQuestion(root.session, number)
    }

    Component {
        id: single

        Editor {
            number: root.card.floorID
        }
    }
    Component {
        id: member

        Column {
            spacing: VelariGap.control

            CreatorMemberNavigation {
                width: parent.width
                members: questions
                shown: root.shown
                onChosen: question => root.card.select(question)
            }
            Repeater { // each question has an editor of its own, so nothing that was opened in one comes along
                model: [root.shown]

                Editor {
                    required property real modelData

                    width: parent.width
                    enabled: !root.leaving
                    number: modelData
                }
            }
        }
    }
    Component {
        id: list

        Column {
            spacing: VelariGap.control

            Repeater {
                model: questions

                CreatorMemberRow {
                    width: parent.width
                    onClicked: root.card.select(question)
                }
            }
        }
    }
}
