import QtQuick
import Tavvel
import VelariUI

// How far it is from one place to another.
QuizEditor {
    id: root

    readonly property QuizEstimateRows estimates: card.steps

    VelariActionStyle {
        visible: root.estimates.count === 0
        text: "Entfernung ergänzen"
        onClicked: root.estimates.startDistance()
    }
    Repeater {
        model: root.estimates.count === 1 && root.estimates.selected ? [root.estimates.selected] : []

        QuizEstimateFields {
            required property QuizEstimateController modelData

            width: root.width
            estimate: modelData
            distance: true
            showReplyTest: true
        }
    }
    VelariText {
        width: parent.width
        visible: root.estimates.count > 1
        text: "Wähle die Entfernung, die du behalten möchtest."
        color: VelariTheme.warning
        font: VelariQuestionType.body
        wrapMode: Text.Wrap
    }
    Repeater {
        model: root.estimates.count > 1 ? root.estimates : null

        QuizAction {
            required property QuizEstimateController row
            required property int index

            text: row.value + " " + row.unitName()
            onClicked: root.estimates.keepOnly(index)
        }
    }
}
