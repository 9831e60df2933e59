import QtQuick
import Tavvel
import VelariUI

// A word to be filled in letter by letter, crossed by others. Where it can't be crossed, or is to be spelled in another
// way, it is typed.
Column {
    id: root

    required property QuestionTrialController trial
    required property int entry
    required property string clue

    property bool typing: false
    property string typed

    signal answered(string text)

    function turn(): void {
        typing = !typing
        typed = ""
        grid.clear()
        answered("")
    }

    spacing: VelariGap.control

    CrosswordController {
        id: grid

        trial: root.trial
        entry: root.entry
        onInputChanged: root.answered(answer)
    }
    VelariText {
        width: parent.width
        text: root.clue
        color: VelariTheme.text
        font: VelariQuestionType.detailLabel
        wrapMode: Text.Wrap

        Accessible.ignored: true // what is filled in says it
    }
    VelariText {
        visible: !grid.ready
        text: "Raster wird erstellt"
        color: VelariTheme.muted
        font: VelariQuestionType.detail
    }
    Flickable {
        width: parent.width
        height: tiles.height
        visible: grid.crossed && !root.typing
        contentWidth: tiles.width
        clip: contentWidth > width
        boundsBehavior: Flickable.StopAtBounds
        interactive: contentWidth > width

        CrosswordTiles {
            id: tiles

            focus: root.entry === 0
            board: grid
            clue: root.clue
        }
    }
    QuizField {
        width: parent.width
        visible: grid.ready && (!grid.crossed || root.typing)
        title: "Lösung"
        spoken: title + ": " + root.clue
        text: root.typed
        onEdited: text => {
            root.typed = text
            root.answered(text)
        }
    }
    VelariActionStyle {
        visible: grid.crossed && (grid.hasSpellings || root.typing)
        text: root.typing ? "Zurück zum Raster" : "Andere Schreibweise eingeben"
        onClicked: root.turn()
    }
}
