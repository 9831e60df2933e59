import QtQuick
import Tavvel
import VelariUI

// The tiles of a crossword: those of the word are written into, the others have their letters.
QuizCells {
    id: root

    required property CrosswordController board
    required property string clue

    pitch: Math.round(34 * Surroundings.textScale)
    places: board.places

    // What stands in a list isn't said with a panel that opens, and the name of one only to who comes there.
    Accessible.role: Accessible.List
    Accessible.name: clue

    delegate: VelariPlate {
        id: tile

        required property int index
        readonly property bool given: index >= root.board.length
        readonly property string place: "Zeile " + (root.places[index].y + 1) + ", Spalte " + (root.places[index].x + 1)

        x: root.places[index].x * root.pitch + 1.5
        y: root.places[index].y * root.pitch + 1.5
        width: root.pitch - 3
        height: root.pitch - 3
        radius: VelariRadius.cell
        color: given ? VelariTheme.opaqueGlass : VelariTheme.apricot
        lineWidth: activeFocus || letter.activeFocus ? VelariStroke.focus : 0
        line: VelariTheme.text

        Accessible.role: Accessible.ListItem
        Accessible.name: given ? place + ", vorgegeben " + root.board.helpers[index] : ""
        Accessible.ignored: !given

        onActiveFocusChanged: {
            if (activeFocus && !given)
                letter.forceActiveFocus(Qt.TabFocusReason)
        }

        Text {
            anchors.centerIn: parent
            visible: tile.given
            text: root.board.helpers[tile.index] ?? ""
            color: VelariTheme.text
            font: VelariQuestionType.detailLabel
        }
        TextInput {
            id: letter

            objectName: "letter"
            anchors.fill: parent
            visible: !tile.given
            horizontalAlignment: TextInput.AlignHCenter
            verticalAlignment: TextInput.AlignVCenter
            color: VelariTheme.base
            font.family: VelariQuestionType.detailLabel.family
            font.pixelSize: VelariQuestionType.detailLabel.pixelSize
            font.weight: VelariQuestionType.detailLabel.weight
            font.capitalization: Font.AllUppercase // as the given letters are
            cursorVisible: false
            cursorDelegate: Item {}
            activeFocusOnTab: false
            focus: tile.index === 0
            text: root.board.input[tile.index] ?? ""
            onTextEdited: {
                const next = root.board.write(text, tile.index)
                text = Qt.binding(() => root.board.input[tile.index] ?? "")
                if (next >= 0 && next !== tile.index)
                    root.go(next)
            }
            onActiveFocusChanged: {
                if (activeFocus)
                    root.current = tile.index
            }
            Keys.forwardTo: root // its one letter leaves the arrow keys nothing to do
            Keys.onPressed: event => { // back over what is empty
                if (event.key === Qt.Key_Backspace && text === "" && tile.index > 0)
                    root.go(tile.index - 1)
            }

            Accessible.role: Accessible.EditableText
            Accessible.name: "Zeichen " + (tile.index + 1) + " von " + root.board.length + ", " + tile.place
        }
    }
}
