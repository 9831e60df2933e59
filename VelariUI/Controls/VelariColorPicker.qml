import QtQuick
import VelariUI

// Lets the person pick any colour by eye, with the keys or by its digits.
Column {
    id: root

    property color value // the colour that it starts with and follows
    property real hue: 0 // kept apart from the colour, because greys have none
    property real saturation: 0
    property real brightness: 0

    signal picked(color newValue) // the person chose another colour

    function adopt(color: color) {
        // What comes back of a pick is coarser, and black has no saturation left.
        if (String(color) === String(Qt.hsva(hue, saturation, brightness, 1)))
            return
        if (color.hsvHue >= 0)
            hue = color.hsvHue
        saturation = color.hsvSaturation
        brightness = color.hsvValue
    }
    function pick(newHue: real, newSaturation: real, newBrightness: real) {
        const within = number => Math.min(Math.max(number, 0), 1)
        hue = within(newHue)
        saturation = within(newSaturation)
        brightness = within(newBrightness)
        picked(Qt.hsva(hue, saturation, brightness, 1))
    }

    spacing: VelariGap.group

    onValueChanged: adopt(value)
    Component.onCompleted: adopt(value)

    component Handle: VelariPlate {
        width: 16
        height: 16
        radius: 8
        color: "transparent"
        lineWidth: 2
        line: "white"

        VelariPlate {
            anchors.fill: parent
            anchors.margins: -1
            radius: 9
            color: "transparent"
            line: Qt.rgba(0, 0, 0, 0.5)
        }
    }
    component Area: Item { // takes the pointer and the keyboard
        id: area

        property bool visualFocus: activeFocus
        property real value: 0 // as screen readers say it
        property real minimumValue: 0
        property real maximumValue: 100

        signal pointed(real x, real y) // from 0 to 1

        implicitWidth: 220
        activeFocusOnTab: true

        MouseArea {
            function point(mouse) {
                area.pointed(mouse.x / width, mouse.y / height)
            }

            anchors.fill: parent
            preventStealing: true
            onPressed: mouse => point(mouse)
            onPositionChanged: mouse => point(mouse)
        }
        VelariFocusRing {
            control: area
        }
    }

    Area {
        height: 140
        onPointed: (x, y) => root.pick(root.hue, x, 1 - y)
        Keys.onLeftPressed: root.pick(root.hue, root.saturation - 0.02, root.brightness)
        Keys.onRightPressed: root.pick(root.hue, root.saturation + 0.02, root.brightness)
        Keys.onUpPressed: root.pick(root.hue, root.saturation, root.brightness + 0.02)
        Keys.onDownPressed: root.pick(root.hue, root.saturation, root.brightness - 0.02)

        // Only one of its two values can be said as such.
        value: Math.round(root.brightness * maximumValue)
        Accessible.role: Accessible.Slider
        Accessible.name: "Sättigung " + Math.round(root.saturation * 100) + " %, Helligkeit"
        Accessible.onIncreaseAction: root.pick(root.hue, root.saturation, root.brightness + 0.02)
        Accessible.onDecreaseAction: root.pick(root.hue, root.saturation, root.brightness - 0.02)

        Rectangle {
            anchors.fill: parent
            radius: VelariRadius.icon
            gradient: Gradient {
                orientation: Gradient.Horizontal

                GradientStop { position: 0; color: "white" }
                GradientStop { position: 1; color: Qt.hsva(root.hue, 1, 1, 1) }
            }
        }
        Rectangle {
            anchors.fill: parent
            radius: VelariRadius.icon
            gradient: Gradient {
                GradientStop { position: 0; color: "transparent" }
                GradientStop { position: 1; color: "black" }
            }
        }
        Handle {
            x: root.saturation * parent.width - width / 2
            y: (1 - root.brightness) * parent.height - height / 2
        }
    }
    Area {
        height: 14
        onPointed: x => root.pick(x, root.saturation, root.brightness)
        Keys.onLeftPressed: root.pick(root.hue - 0.01, root.saturation, root.brightness)
        Keys.onRightPressed: root.pick(root.hue + 0.01, root.saturation, root.brightness)

        value: Math.round(root.hue * maximumValue)
        maximumValue: 360
        Accessible.role: Accessible.Slider
        Accessible.name: "Farbton"
        Accessible.onIncreaseAction: root.pick(root.hue + 0.01, root.saturation, root.brightness)
        Accessible.onDecreaseAction: root.pick(root.hue - 0.01, root.saturation, root.brightness)

        Rectangle {
            anchors.fill: parent
            radius: height / 2
            gradient: Gradient {
                orientation: Gradient.Horizontal

                GradientStop { position: 0; color: "#f00" }
                GradientStop { position: 1 / 6; color: "#ff0" }
                GradientStop { position: 2 / 6; color: "#0f0" }
                GradientStop { position: 3 / 6; color: "#0ff" }
                GradientStop { position: 4 / 6; color: "#00f" }
                GradientStop { position: 5 / 6; color: "#f0f" }
                GradientStop { position: 1; color: "#f00" }
            }
        }
        Handle {
            anchors.verticalCenter: parent.verticalCenter
            x: root.hue * parent.width - width / 2
        }
    }
    Row {
        spacing: VelariGap.regular

        VelariPlate {
            width: digits.height
            height: width
            radius: VelariRadius.icon
            color: Qt.hsva(root.hue, root.saturation, root.brightness, 1)
        }
        VelariTextField {
            id: digits

            width: 110
            text: String(Qt.hsva(root.hue, root.saturation, root.brightness, 1)).toUpperCase()
            font: VelariTypography.code
            validator: RegularExpressionValidator {
                regularExpression: /#?[0-9A-Fa-f]{6}/
            }
            onTextEdited: {
                if (!acceptableInput)
                    return
                const color = Qt.color(text.startsWith("#") ? text : "#" + text)
                root.pick(color.hsvHue >= 0 ? color.hsvHue : root.hue, color.hsvSaturation, color.hsvValue)
            }

            Accessible.name: "Farbe in Hex"
        }
    }
}
