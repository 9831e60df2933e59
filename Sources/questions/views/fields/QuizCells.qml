import QtQuick

// Cells in rows and columns, through which the arrow keys walk: of a crossword, a word search, the periodic table. The
// keyboard comes to one of them with Tab, and leaves them all with the next.
//     QuizCells { id: grid; places: board.places; pitch: 34
//         Tile { required property int index; x: board.places[index].x * grid.pitch; … } }
FocusScope {
    id: root

    required property var places // the column and row of each cell, as a point
    property real pitch: 40 // from one cell to the next
    property bool inside: true // each cell takes the keyboard itself
    property int current: 0 // the cell that the keyboard is on
    default property alias delegate: cells.delegate // gets `index`

    readonly property int columns: places.reduce((most, place) => Math.max(most, place.x + 1), 0)
    readonly property int rows: places.reduce((most, place) => Math.max(most, place.y + 1), 0)

    function takes(cell: int): bool {
        return !inside || (cells.itemAt(cell)?.enabled ?? false)
    }
    // The nearest cell in a direction, straight ahead where there is one. -1 without any.
    function neighbour(dx: int, dy: int): int {
        const from = places[current]
        let best = -1, way = Infinity
        for (let i = 0; i < places.length; ++i) {
            const ahead = (places[i].x - from.x) * dx + (places[i].y - from.y) * dy
            const aside = Math.abs((places[i].x - from.x) * dy) + Math.abs((places[i].y - from.y) * dx)
            const far = ahead + 100 * aside
            if (ahead > 0 && far < way && takes(i)) {
                best = i
                way = far
            }
        }
        return best
    }
    function go(to: int): void {
        current = to
        if (inside)
            cells.itemAt(to).forceActiveFocus(Qt.TabFocusReason)
    }
    function walk(event: var, dx: int, dy: int): void {
        const next = neighbour(dx, dy)
        if (next >= 0)
            go(next)
        event.accepted = true
    }
    function itemAt(index: int): Item {
        return cells.itemAt(index)
    }

    implicitWidth: columns * pitch
    implicitHeight: rows * pitch
    activeFocusOnTab: true // and no cell by itself
    onActiveFocusChanged: {
        if (!activeFocus || takes(current))
            return
        const first = places.findIndex((_, cell) => takes(cell))
        if (first >= 0)
            go(first)
    }
    Keys.priority: Keys.BeforeItem
    Keys.onLeftPressed: event => walk(event, -1, 0)
    Keys.onRightPressed: event => walk(event, 1, 0)
    Keys.onUpPressed: event => walk(event, 0, -1)
    Keys.onDownPressed: event => walk(event, 0, 1)

    Repeater {
        id: cells

        model: root.places.length
    }
}
