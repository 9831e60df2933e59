import QtQuick
import VelariUI

// Tells that something is under way, with a text beside it that says what.
Row {
    id: root

    property string text // what is under way
    property bool turning: true // it stands while nobody works on it yet
    property real size: 16 // of the turning mark
    property color color: VelariTheme.muted // of mark and text

    spacing: VelariGap.regular

    Accessible.role: Accessible.Indicator
    Accessible.name: text || "Lädt"

    Item {
        id: mark

        property int step: 0

        anchors.verticalCenter: parent.verticalCenter
        width: root.size
        height: root.size

        // Twelve steps a turn, as a clock ticks: it tells as much with reduced motion, in which it only fades.
        Timer {
            running: mark.visible && root.turning
            interval: Surroundings.reducedMotion ? 250 : 83
            repeat: true
            onTriggered: mark.step = (mark.step + 1) % 12
        }
        Repeater {
            model: 12

            VelariPlate {
                required property int index

                readonly property int age: (mark.step - index + 12) % 12

                x: mark.width / 2 - width / 2
                width: Math.max(1.5, mark.width / 11)
                height: mark.height * 0.27
                radius: width / 2
                color: root.color
                opacity: Surroundings.reducedMotion ? 0.35 + 0.5 * Math.abs(mark.step - 6) / 6 : 1 - age * 0.075
                transform: Rotation {
                    origin.x: width / 2
                    origin.y: mark.height / 2
                    angle: 30 * index
                }
            }
        }
    }
    Text {
        anchors.verticalCenter: parent.verticalCenter
        visible: text !== ""
        text: root.text
        textFormat: Text.PlainText
        color: root.color
        font: VelariTypography.detail
    }
}
