import QtQuick
import Tavvel
import VelariUI

// One attempt to answer a question: what there is to do, and what became of it.
Column {
    id: root

    required property QuestionTrialController trial
    property bool compact: false

    signal judged(Item verdict)

    // Gives it the keyboard.
    function begin(): void {
        const first = trial.replies ? reply : game
        first.forceActiveFocus(Qt.OtherFocusReason)
    }

    spacing: VelariGap.block

    Loader {
        id: game

        focus: !root.trial.replies
        width: parent.width
        visible: status === Loader.Ready
        Component.onCompleted: {
            if (root.trial.game !== "")
                setSource(Qt.resolvedUrl(root.trial.game + ".qml"), { trial: root.trial, compact: root.compact })
        }
    }
    Loader {
        id: reply

        width: parent.width
        focus: root.trial.replies
        active: root.trial.replies
        visible: active
        sourceComponent: TrialReply {
            trial: root.trial
            onJudged: verdict => {
                root.forceLayout()
                root.judged(verdict)
            }
        }
    }
}
