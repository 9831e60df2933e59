import QtQuick
import Tavvel
import VelariUI

// The text of a row: to be written by its author, to be read by players.
Loader {
    id: root

    required property ActivityRow row
    required property string title
    required property bool editing

    sourceComponent: editing ? field : label

    Component {
        id: field

        QuizField {
            title: root.title
            target: root.row
            property: "text"
            focus: true
        }
    }
    Component {
        id: label

        VelariWell {
            horizontalPadding: VelariInset.field
            verticalPadding: VelariGap.row

            Text {
                text: root.row.text
                textFormat: Text.PlainText
                color: VelariTheme.text
                font: VelariQuestionType.label
                wrapMode: Text.Wrap
            }
        }
    }
}
