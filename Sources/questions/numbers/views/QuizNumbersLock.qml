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
        autoRepeat: true
        onClicked: lock.turn(place, by)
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

            Rectangle {
                id: wheel

                required property int index
                property int steps: 0 // by which a hand has turned it, as long as it holds it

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
                        focus: wheel.index === 0
                        place: wheel.index
                        by: 1
                    }
                    Text {
                        objectName: "digit"
                        anchors.horizontalCenter: parent.horizontalCenter
                        text: lock.code, lock.wheels, lock.turned(wheel.index, wheel.steps)
                        color: VelariTheme.text
                        font: VelariTypography.wheelValue
                    }
                    Turn {
                        place: wheel.index
                        by: -1
                    }
                }
                DragHandler {
                    id: hand

                    target: null
                    xAxis.enabled: false
                    dragThreshold: 9
                    cursorShape: Qt.SizeVerCursor
                    onActiveChanged: {
                        if (!active)
                            lock.turn(wheel.index, wheel.steps)
                        wheel.steps = 0
                    }
                    onCentroidChanged: {
                        if (active)
                            wheel.steps = lock.steps(centroid.position.y - centroid.pressPosition.y)
                    }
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
