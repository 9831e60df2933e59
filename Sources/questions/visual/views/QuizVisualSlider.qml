import QtQuick
import VelariUI

// A number of a question on a slider, with its title before and itself behind it:
//     QuizVisualSlider { title: "Tempo"; value: clip.tempo; from: 50; to: 200; unit: "%"; onMoved: value => clip.tempo = value }
Item {
    id: root

    required property string title
    property real value: 0 // one outside the range is shown as the nearest within
    property real from: 0
    property real to: 100
    property real step: 1
    property string unit

    readonly property real shown: Math.min(Math.max(value, from), to)
    readonly property int rounded: Math.sign(shown) * Math.round(Math.abs(shown))

    signal moved(real value)

    implicitWidth: 260
    implicitHeight: slider.height

    Text {
        id: title

        anchors.verticalCenter: parent.verticalCenter
        text: root.title
        color: VelariTheme.text
        font: VelariQuestionType.detail
    }
    VelariSlider {
        id: slider

        x: title.width + 7
        width: readout.x - 7 - x
        value: root.shown
        from: root.from
        to: root.to
        step: root.step
        onMoved: newValue => root.moved(newValue)

        Accessible.name: root.title
        Accessible.description: number.text
    }
    Item {
        id: readout

        anchors.right: parent.right
        anchors.verticalCenter: parent.verticalCenter
        width: Math.max(48, number.implicitWidth)
        height: number.implicitHeight

        VelariNumericValue {
            id: number

            anchors.right: parent.right
            value: root.rounded
            text: (root.rounded + " " + root.unit).replace("-", "−")
            color: VelariTheme.action
            font: VelariQuestionType.detail
        }
    }
}
