import QtQuick
import Tavvel
import VelariUI

// The letters of a word search. A screen reader follows the one that the keyboard is on.
QuizCells {
    id: root

    required property WordSearchController play
    property real room: 390 // for one side

    readonly property var drawn: pointer.from >= 0 && pointer.to >= 0 ? play.line(pointer.from, pointer.to)
                                : play.start >= 0 ? play.line(play.start, current) : []

    function choose(event: var): void {
        if (!event.isAutoRepeat)
            play.choose(current)
    }

    objectName: "letters"
    inside: false
    pitch: Math.min(Math.floor(room / Math.max(play.side, 1)), Math.round(40 * Math.max(1, Surroundings.textScale)))
    places: Array.from({ length: play.letters.length }, (_, i) => Qt.point(i % play.side, Math.floor(i / play.side)))
    Keys.onSpacePressed: event => choose(event)
    Keys.onReturnPressed: event => choose(event)

    Accessible.role: Accessible.Table
    Accessible.focusable: true
    Accessible.name: "Buchstabenraster"
    Accessible.description: play.letters.length === 0 ? "" : play.letters[current] + ", Zeile " + (Math.floor(current / play.side) + 1)
                                                          + ", Spalte " + (current % play.side + 1)
    Accessible.onPressAction: play.choose(current)

    delegate: VelariPlate {
        required property int index
        readonly property bool chosen: root.drawn.includes(index) || root.play.start === index
        readonly property bool found: root.play.found.length > 0 && root.play.marked(index)

        x: root.places[index].x * root.pitch + 1
        y: root.places[index].y * root.pitch + 1
        width: root.pitch - 2
        height: root.pitch - 2
        radius: VelariRadius.cell
        color: chosen ? VelariTheme.action : found ? Qt.alpha(VelariTheme.success, 0.22) : VelariTheme.opaqueGlass
        lineWidth: root.activeFocus && root.current === index ? VelariStroke.focus : 0
        line: VelariTheme.text

        Text {
            anchors.centerIn: parent
            text: root.play.letters[parent.index] ?? ""
            color: parent.chosen ? VelariTheme.base : VelariTheme.text
            font: VelariTypography.gridLetter(root.pitch)
        }
    }

    readonly property MouseArea pointer: MouseArea {

        property int from: -1
        property int to: -1

        function letterAt(mouse: var): int {
            const column = Math.floor(mouse.x / root.pitch), row = Math.floor(mouse.y / root.pitch)
            const within = column >= 0 && row >= 0 && column < root.play.side && row < root.play.side
            return within ? row * root.play.side + column : -1
        }

        parent: root
        z: 1
        anchors.fill: parent
        preventStealing: true
        onPressed: mouse => from = to = letterAt(mouse)
        onPositionChanged: mouse => to = letterAt(mouse)
        onReleased: {
            if (from >= 0 && to >= 0) {
                root.forceActiveFocus(Qt.MouseFocusReason)
                root.current = to
                if (from === to)
                    root.play.choose(to)
                else
                    root.play.check(from, to)
            }
            from = to = -1
        }
        onCanceled: from = to = -1
    }
}
