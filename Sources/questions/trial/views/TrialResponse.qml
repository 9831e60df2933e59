import QtQuick
import Tavvel
import VelariUI

// One attempt to answer a question: what there is to do, and what became of it.
Item {
    id: root

    required property QuestionTrialController trial
    property bool compact: false
    property real tallest: VelariSize.pictureStage // that a picture may be

    readonly property TrialGame played: game.item
    readonly property bool beside: trial.replies && played !== null && played.beside && width >= 520
    readonly property real below: game.height > 0 ? game.height + VelariGap.block : 0 // begins what stands below it
    readonly property real column: beside ? (width - VelariGap.section) / 2 : width

    signal answered(Item check) // as of a TrialReply
    signal judged(Item verdict)

    // Gives it the keyboard.
    function begin(): void {
        const first = trial.replies ? reply : game
        first.forceActiveFocus(Qt.OtherFocusReason)
    }

    implicitHeight: beside ? Math.max(game.height, reply.height) : trial.replies ? below + reply.height : game.height

    Loader {
        id: game

        y: root.beside ? (root.height - height) / 2 : 0
        width: root.column
        focus: !root.trial.replies
        Component.onCompleted: {
            if (root.trial.game !== "")
                setSource(Qt.resolvedUrl(root.trial.game + ".qml"), { trial: root.trial, compact: root.compact })
        }

        Connections {
            target: game.item

            function onJudged(verdict: Item): void {
                root.judged(verdict)
            }
        }
        Binding {
            target: root.played
            when: root.played !== null
            property: "tallest"
            value: root.tallest
        }
    }
    Loader {
        id: reply

        x: root.width - width
        y: root.beside ? (root.height - height) / 2 : root.below
        width: root.column
        focus: root.trial.replies
        active: root.trial.replies
        sourceComponent: TrialReply {
            trial: root.trial
            onAnswered: check => root.answered(check)
            onJudged: verdict => root.judged(verdict)
        }
    }
}
