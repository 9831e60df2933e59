import QtQuick
import Tavvel

// Several numbers to estimate, one after the other.
QuizEditor {
    id: root

    // Each step has fields of its own, so nothing that was opened or typed for trying comes along to the next.
    Repeater {
        model: root.card.steps.selected ? [root.card.steps.selected] : []

        QuizEstimateFields {
            required property QuizEstimateController modelData

            width: root.width
            estimate: modelData
            showReplyTest: true
        }
    }
}
