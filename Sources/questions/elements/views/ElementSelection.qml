import QtQuick
import Tavvel
import VelariUI

// The elements that are missing, with a way to bring each back.
Column {
    id: root

    required property QuizElementsController puzzle

    spacing: VelariGap.compact

    VelariText {
        width: parent.width
        text: root.puzzle.selected.length > 0 ? "Ausgeblendet · " + root.puzzle.selected.length + " von " + root.puzzle.limit
                                              : "Wähle ein bis sechs Elemente aus, die im Spiel fehlen sollen."
        color: VelariTheme.text
        font: VelariQuestionType.detailLabel
        wrapMode: Text.Wrap
    }
    Flow {
        width: parent.width
        visible: root.puzzle.selected.length > 0
        spacing: VelariGap.inlineGap

        Repeater {
            model: root.puzzle.selected

            VelariActionStyle {
                required property int modelData

                text: root.puzzle.symbol(modelData)
                help: root.puzzle.name(modelData) + " entfernen"
                destructive: true
                onClicked: root.puzzle.toggle(modelData)

                Accessible.name: help
            }
        }
    }
}
