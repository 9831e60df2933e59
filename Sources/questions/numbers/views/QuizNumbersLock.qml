import QtQuick
import Tavvel
import VelariUI

// A lock with a wheel for each digit of its code, to be turned and tried.
Column {
    id: root

    required property string code

    signal judged(Item verdict)

    readonly property int columns: Math.min(Math.max(lock.wheels.length, 1), 6)

    spacing: VelariGap.control

    QuizLockController {
        id: lock

        code: root.code
    }
    component Turn: VelariActionStyle {
        required property int place
        required property int by

        width: parent.width - 2 * VelariInset.edge
        anchors.horizontalCenter: parent.horizontalCenter
        horizontalPadding: 0
        text: "Ziffer " + (place + 1) + (by > 0 ? " erhöhen" : " verringern")
        symbol: by > 0 ? "chevron.up" : "chevron.down"
        iconOnly: true
        help: ""
        onClicked: lock.turn(place, by)

        Accessible.description: lock.wheels[place] ?? ""
    }

    Item {
        width: parent.width
        height: Math.max(title.height, open.height)

        VelariLabel {
            id: title

            anchors.verticalCenter: parent.verticalCenter
            width: open.x - VelariGap.regular
            text: "Schlossprobe · " + lock.wheels.length + " Ziffern"
            symbol: lock.open ? "lock.open.fill" : "lock.fill"
            font: VelariQuestionType.heading
            wrapMode: Text.Wrap

            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
        VelariActionStyle {
            id: open

            objectName: "openLock"
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            text: "Öffnen"
            onClicked: {
                lock.test()
                root.forceLayout()
                root.judged(verdict)
            }
        }
    }
    Grid {
        id: grid

        readonly property real column: Math.floor((Math.min(root.width, 55 * root.columns) - (root.columns - 1) * columnSpacing) / root.columns)

        anchors.horizontalCenter: parent.horizontalCenter
        columns: root.columns
        columnSpacing: VelariGap.compact
        rowSpacing: VelariGap.compact

        Repeater {
            model: lock.wheels.length

            VelariPlate {
                id: wheel

                required property int index
                property int steps: 0 // by which a hand has turned it, as long as it holds it
                property int held: 0 // the arrow that the hand presses: that which turns it so far

                objectName: "wheel"
                width: Math.max(grid.column, 10)
                height: parts.height + 2 * VelariGap.inlineGap
                radius: VelariRadius.choice
                color: Qt.alpha(VelariTheme.action, VelariAlpha.choiceRest)

                Keys.onUpPressed: lock.turn(index, 1)
                Keys.onDownPressed: lock.turn(index, -1)

                Column {
                    id: parts

                    y: VelariGap.inlineGap
                    width: parent.width
                    spacing: VelariGap.paired

                    Turn {
                        id: higher

                        focus: wheel.index === 0
                        place: wheel.index
                        by: 1
                        down: wheel.held === by ? true : undefined
                    }
                    Text {
                        objectName: "digit"
                        anchors.horizontalCenter: parent.horizontalCenter
                        text: lock.code, lock.wheels, lock.turned(wheel.index, wheel.steps)
                        color: VelariTheme.text
                        font: VelariTypography.wheelValue
                    }
                    Turn {
                        id: lower

                        place: wheel.index
                        by: -1
                        down: wheel.held === by ? true : undefined
                    }
                }
                MouseArea { // lies over the buttons, for a hand may take the wheel anywhere
                    property real start
                    property int taken: 0 // the arrow that the hand has pressed, until it drags the wheel

                    function arrowAt(y: real): int {
                        const part = mapToItem(parts, 0, y).y
                        return !containsMouse ? 0 : part < higher.height ? 1 : part > lower.y ? -1 : 0
                    }

                    anchors.fill: parent
                    preventStealing: true
                    onPressed: mouse => {
                        start = mouse.y
                        wheel.held = taken = arrowAt(mouse.y)
                    }
                    onPositionChanged: mouse => {
                        if (Math.abs(mouse.y - start) >= 9)
                            taken = 0
                        if (taken === 0)
                            wheel.steps = lock.steps(mouse.y - start)
                        wheel.held = arrowAt(mouse.y) === taken ? taken : 0
                    }
                    onReleased: {
                        lock.turn(wheel.index, wheel.held || wheel.steps)
                        wheel.held = wheel.steps = 0
                    }
                    onCanceled: wheel.held = wheel.steps = 0
                }
            }
        }
    }
    QuizVerdict {
        id: verdict

        anchors.horizontalCenter: parent.horizontalCenter
        visible: lock.tested
        correct: lock.open
        text: correct ? "Schloss geöffnet" : "Falscher Code"
        symbol: correct ? "lock.open.fill" : "lock.fill"
    }
}
