import QtQuick
import Tavvel
import VelariUI

// The edge of a wheel that turns a typed number up and down:
//     QuizValueWheel { number: estimate.value; step: 10; onTurned: text => estimate.value = text }
Item {
    id: root

    property string number // as it is written
    property int step: 1
    property bool positiveOnly: false

    property string origin // the number when the hand took the wheel
    property int tick: 0 // by which the hand has moved it

    // Under the names that screen readers ask for.
    readonly property real value: QuizEstimates.number(number)
    readonly property real minimumValue: positiveOnly ? 0 : -Number.MAX_SAFE_INTEGER
    readonly property real maximumValue: Number.MAX_SAFE_INTEGER
    readonly property real stepSize: step

    signal turned(string text)

    function turn(from: string, steps: int): void {
        const text = QuizEstimates.turned(number, from, steps * step, positiveOnly)
        if (text === number)
            return
        Surroundings.tap()
        turned(text)
    }

    implicitWidth: 160
    implicitHeight: VelariSize.estimateRow
    activeFocusOnTab: true

    readonly property bool visualFocus: activeFocus
    readonly property bool hovered: hover.hovered

    Keys.onRightPressed: turn(number, 1)
    Keys.onUpPressed: turn(number, 1)
    Keys.onLeftPressed: turn(number, -1)
    Keys.onDownPressed: turn(number, -1)

    Accessible.role: Accessible.Slider
    Accessible.focusable: true
    Accessible.name: "Wert in " + step + "er-Schritten ändern"
    Accessible.onIncreaseAction: turn(number, 1)
    Accessible.onDecreaseAction: turn(number, -1)

    VelariWell {
        anchors.fill: parent
        focused: hand.active
    }
    Item {
        anchors.fill: parent
        anchors.margins: VelariStroke.focus
        clip: true

        Repeater {
            model: 2 * root.half + 1

            Rectangle {
                required property int index
                readonly property int place: index - root.half

                x: parent.width / 2 + 9 * place
                anchors.verticalCenter: parent.verticalCenter
                width: 1
                height: (place - root.tick) % 5 === 0 ? 20 : 10
                color: Qt.alpha(VelariTheme.muted, 0.72)
            }
        }
        Rectangle {
            x: parent.width / 2 - 1
            y: 2
            width: 3
            height: parent.height - 4
            color: VelariTheme.success
        }
    }

    readonly property int half: Math.max(Math.floor(width / 2 / 9), 0) + 1 // ticks at each side of the middle

    HoverHandler {
        id: hover

        cursorShape: Qt.SizeHorCursor
    }
    DragHandler {
        id: hand

        function follow(): void {
            if (!active)
                return
            const way = (centroid.position.x - centroid.pressPosition.x) / 9 // in its own points, however large it is shown
            root.tick = Math.sign(way) * Math.round(Math.abs(way))
            root.turn(root.origin, root.tick)
        }

        target: null
        yAxis.enabled: false
        dragThreshold: 2
        onActiveChanged: {
            root.origin = root.number
            root.tick = 0
            follow()
        }
        onCentroidChanged: follow()
    }
    VelariFocusRing {
        control: root
        controlRadius: VelariRadius.well
    }
    VelariHelp {
        control: root
        text: "Nach links oder rechts ziehen, um den Wert zu ändern"
    }
}
