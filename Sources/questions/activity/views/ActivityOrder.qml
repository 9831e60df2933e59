import QtQuick
import Tavvel
import VelariUI

// Rows to be put in order by dragging, with buttons, or with the arrow keys on these. The best of a ranking stand above
// a line.
Column {
    id: root

    required property ActivityController activity
    required property bool editing

    readonly property bool ranking: activity.kind === ActivityKind.ranking

    function move(key: string, to: int): void {
        activity.move(key, to)
        const row = activity.items.at(to)
        if (row && row.id === key)
            Surroundings.announce((row.text || "Element") + " ist jetzt an Stelle " + (to + 1) + " von " + activity.items.count)
    }
    // Moves the row of a button. The keyboard stays with the row: on another button where this one has nothing left to
    // do, and in sight.
    function step(button: Item, key: string, to: int, other: Item): void {
        const byKeyboard = button.activeFocus && LastInput.byKeys()
        move(key, to)
        if (!byKeyboard)
            return
        const next = button.enabled && button.visible ? button : other
        next.forceActiveFocus(Qt.TabFocusReason)
        Qt.callLater(reveal, next)
    }
    function reveal(item: Item): void {
        forceLayout()
        for (let view = parent; view; view = view.parent)
            if (view instanceof VelariScrollView)
                view.reveal(item)
    }

    spacing: VelariGap.regular

    VelariText {
        width: parent.width
        visible: !root.ranking
        text: "Elemente ziehen oder mit den Pfeilen sortieren."
        color: VelariTheme.muted
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap
    }
    QuizInstruction {
        width: parent.width
        visible: root.ranking && root.activity.validTop
        instruction: "Top " + root.activity.top + " nach oben ziehen oder mit Pfeilen sortieren."
        example: root.activity.ordered ? "Pro Platz Abstand entfällt 1/" + root.activity.top + " der Punkte des Eintrags."
                                       : "Innerhalb der Auswahl ist die Reihenfolge egal."
        font: VelariQuestionType.detail
    }
    Repeater {
        model: root.activity.items

        Column {
            id: entry

            required property ActivityRow row
            required property int index

            width: root.width
            spacing: VelariGap.regular

            VelariText {
                visible: root.ranking && entry.index === root.activity.top
                text: "Außerhalb der Top " + root.activity.top
                color: VelariTheme.muted
                font: VelariQuestionType.caption
            }
            Item {
                width: parent.width
                height: line.height

                QuizDropPlace {
                    onTaken: key => root.move(key, entry.index)
                }
                ActivityLine {
                    id: line

                    width: parent.width
                    row: entry.row
                    index: entry.index
                    editing: root.editing

                    VelariActionStyle {
                        id: best

                        visible: root.ranking && root.activity.validTop && entry.index >= root.activity.top
                        text: "In die Top " + root.activity.top
                        symbol: "arrow.up.to.line"
                        iconOnly: true
                        onClicked: root.step(best, entry.row.id, root.activity.top - 1, up)

                        Accessible.description: entry.row.label
                    }
                    VelariActionStyle {
                        id: up

                        objectName: "up"
                        text: "Nach oben"
                        symbol: "chevron.up"
                        iconOnly: true
                        enabled: entry.index > 0
                        onClicked: root.step(up, entry.row.id, entry.index - 1, down)
                        Keys.onPressed: event => {
                            if (event.key === Qt.Key_Home)
                                root.step(up, entry.row.id, 0, down)
                        }

                        Accessible.description: entry.row.label
                    }
                    VelariActionStyle {
                        id: down

                        objectName: "down"
                        text: "Nach unten"
                        symbol: "chevron.down"
                        iconOnly: true
                        enabled: entry.index + 1 < root.activity.items.count
                        onClicked: root.step(down, entry.row.id, entry.index + 1, up)
                        Keys.onPressed: event => {
                            if (event.key === Qt.Key_End)
                                root.step(down, entry.row.id, root.activity.items.count - 1, up)
                        }

                        Accessible.description: entry.row.label
                    }
                    ActivityRemove {
                        visible: root.editing
                        activity: root.activity
                        item: entry.row.id
                        place: entry.index
                    }
                }
            }
        }
    }
}
