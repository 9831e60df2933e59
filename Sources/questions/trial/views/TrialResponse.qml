import QtQuick
import Tavvel
import VelariUI

// One attempt to answer a question: what there is to do, and what became of it.
Column {
    id: root

    required property QuestionTrialController trial
    property bool compact: false

    spacing: VelariGap.block

    Loader {
        id: game

        width: parent.width
        visible: status === Loader.Ready
        Component.onCompleted: {
            if (root.trial.game !== "")
                setSource(Qt.resolvedUrl(root.trial.game + ".qml"), { trial: root.trial, compact: root.compact })
        }
    }
    Loader {
        width: parent.width
        active: root.trial.replies
        visible: active
        sourceComponent: TrialReply {
            trial: root.trial
        }
    }
}
