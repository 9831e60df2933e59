import QtQuick
import Tavvel
import VelariUI

// A safe that opens to who turns its dial to each digit of the code. The dial clicks, and clacks twice on the right one.
Column {
    id: root

    required property string code
    property bool sound: true

    signal soundWanted(bool sound)
    signal turned(Item wheel) // by keys, perhaps out of sight

    readonly property string cue: safe.open ? "Tresor geöffnet" : safe.position < 0 ? "Rad drehen"
                                : safe.matched ? "Doppelklack · eingerastet" : "Klick · weiterdrehen"
    readonly property bool narrow: words.advanceWidth + 170 > width

    spacing: VelariGap.control

    QuizSafeController {
        id: safe

        code: root.code
        sound: root.sound && root.visible
    }
    TextMetrics {
        id: words

        font: VelariQuestionType.action
        text: "Zurückdrehen Ziffer bestätigen Weiterdrehen"
    }

    Item {
        width: parent.width
        height: Math.max(status.height, heard.height)

        VelariLabel {
            id: status

            objectName: "progress"
            anchors.verticalCenter: parent.verticalCenter
            width: heard.x - VelariGap.regular
            text: "Tresor · " + safe.progress + " von " + safe.size
            symbol: safe.open ? "lock.open" : "lock"
            color: safe.open ? VelariTheme.success : VelariTheme.action
            font: VelariTypography.digits(VelariQuestionType.detailLabel)

            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
        Row {
            id: heard

            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            spacing: VelariGap.compact

            VelariIcon {
                anchors.verticalCenter: parent.verticalCenter
                symbol: "waveform"
                font: VelariQuestionType.detail
                color: VelariTheme.text
            }
            VelariSwitch {
                objectName: "sound"
                anchors.verticalCenter: parent.verticalCenter
                text: "Ton"
                font: VelariQuestionType.detail
                checked: root.sound
                onToggled: root.soundWanted(checked)
            }
        }
    }
    VelariText {
        width: parent.width
        text: "Beim Doppelklack die Ziffer bestätigen."
        color: VelariTheme.muted
        font: VelariQuestionType.detail
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
    }
    VelariLabel {
        objectName: "cue"
        anchors.horizontalCenter: parent.horizontalCenter
        text: root.cue
        symbol: safe.open ? "checkmark.circle.fill" : ""
        symbolColor: VelariTheme.success
        font: VelariQuestionType.detail

        VelariNews.text: text
        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }

    VelariPlate {
        id: wheel

        readonly property real radiusOfDigits: 91
        readonly property bool visualFocus: activeFocus
        readonly property color light: safe.matched ? VelariTheme.success : VelariTheme.action

        function turn(by: int): void {
            safe.step(by)
            root.turned(wheel)
        }

        objectName: "wheel"
        anchors.horizontalCenter: parent.horizontalCenter
        width: 234
        height: width
        radius: width / 2
        color: VelariTheme.base
        topColor: VelariTheme.smoke
        line: Qt.alpha(VelariTheme.text, 0.18)
        focus: true
        activeFocusOnTab: true
        Keys.onRightPressed: turn(1)
        Keys.onUpPressed: turn(1)
        Keys.onLeftPressed: turn(-1)
        Keys.onDownPressed: turn(-1)
        Keys.onSpacePressed: safe.confirm()
        Keys.onReturnPressed: safe.confirm()
        Keys.onEnterPressed: safe.confirm()

        Accessible.role: Accessible.Dial
        Accessible.focusable: true
        Accessible.name: "Tresorrad"
        Accessible.description: root.cue
        Accessible.onIncreaseAction: safe.step(1)
        Accessible.onDecreaseAction: safe.step(-1)

        Repeater {
            model: 10

            Item {
                id: digit

                required property int index
                readonly property bool current: safe.position === index
                readonly property real angle: index * Math.PI / 5

                x: wheel.width / 2 + wheel.radiusOfDigits * Math.sin(angle)
                y: wheel.height / 2 - wheel.radiusOfDigits * Math.cos(angle)

                VelariPlate {
                    anchors.centerIn: parent
                    width: 38
                    height: width
                    visible: digit.current
                    radius: width / 2
                    color: Qt.alpha(wheel.light, 0.26)
                }
                Text {
                    anchors.centerIn: parent
                    text: digit.index
                    color: digit.current ? wheel.light : VelariTheme.text
                    font: VelariTypography.wheelValue
                }
            }
        }
        Item { // the pointer, around the middle
            anchors.centerIn: parent
            visible: safe.position >= 0
            rotation: safe.position * 36

            VelariPlate {
                x: -2
                y: -68
                width: 4
                height: 46
                radius: 2
                color: wheel.light
                antialiasing: true
            }
        }
        VelariPlate {
            anchors.centerIn: parent
            width: 52
            height: width
            radius: width / 2
            color: VelariTheme.smoke
            lineWidth: VelariStroke.focus
            line: Qt.alpha(wheel.light, 0.64)
        }
        MouseArea {
            function turn(mouse: var): void {
                safe.turnTo(mouse.x, mouse.y, width / 2)
            }

            anchors.fill: parent
            preventStealing: true
            onPressed: mouse => {
                wheel.forceActiveFocus(Qt.MouseFocusReason)
                turn(mouse)
            }
            onPositionChanged: mouse => turn(mouse)
        }
        VelariFocusRing {
            control: wheel
            controlRadius: wheel.radius
        }
    }

    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: VelariGap.compact

        VelariActionStyle {
            objectName: "back"
            visible: !safe.open
            text: "Zurückdrehen"
            symbol: "rotate.left"
            iconOnly: root.narrow
            onClicked: safe.step(-1)
        }
        VelariActionStyle {
            objectName: "confirm"
            visible: !safe.open
            text: safe.progress === safe.size - 1 ? "Tresor öffnen" : "Ziffer bestätigen"
            onClicked: {
                safe.confirm()
                if (safe.open)
                    again.forceActiveFocus(Qt.TabFocusReason)
            }
        }
        VelariActionStyle {
            objectName: "on"
            visible: !safe.open
            text: "Weiterdrehen"
            symbol: "rotate.right"
            iconOnly: root.narrow
            onClicked: safe.step(1)
        }
        VelariActionStyle {
            id: again

            objectName: "restart"
            visible: safe.open
            text: "Neu starten"
            symbol: "arrow.counterclockwise"
            onClicked: {
                safe.restart()
                wheel.forceActiveFocus(Qt.TabFocusReason)
            }
        }
    }
}
