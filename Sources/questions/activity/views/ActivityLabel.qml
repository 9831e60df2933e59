import QtQuick
import Tavvel
import VelariUI

// The text of a row: to be written by its author, to be read by players.
Loader {
    id: root

    required property ActivityRow row
    required property string title
    property string spoken: title
    required property bool editing

    // Return leads to the next text of the activity, as in a list of answers.
    function goOn(): void {
        let next = Window.activeFocusItem
        do
            next = next.nextItemInFocusChain()
        while (!(next instanceof QuizTextInput))
        let around = next
        while (around && !(around instanceof ActivityLabel))
            around = around.parent
        if (around)
            next.forceActiveFocus(Qt.TabFocusReason)
    }

    sourceComponent: editing ? field : label

    Component {
        id: field

        QuizField {
            title: root.title
            spoken: root.spoken
            target: root.row
            property: "text"
            focus: true
            onSubmitted: root.goOn()
        }
    }
    Component {
        id: label

        VelariWell {
            horizontalPadding: VelariInset.field
            verticalPadding: VelariGap.row

            VelariText {
                text: root.row.text
                color: VelariTheme.text
                font: VelariQuestionType.label
                wrapMode: Text.Wrap
            }
        }
    }
}
