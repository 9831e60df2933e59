import QtQuick
import VelariUI

// How far an answer may be off:
//     QuizToleranceSlider { width: parent.width; value: estimate.tolerance; onMoved: value => estimate.tolerance = value }
Item {
    id: root

    property int value: 0
    property int to: 100
    property int step: 1
    property string unit: "%"
    property int divisor: 1 // what is shown is the value divided by it
    property bool precise: false // it can also be typed

    readonly property string readout: "± " + Numbers.text(value / divisor, 3) + " " + unit

    signal moved(int value)

    implicitWidth: 260
    implicitHeight: Math.max(slider.height, end.height)

    Text {
        id: title

        anchors.verticalCenter: parent.verticalCenter
        text: "Toleranz"
        textFormat: Text.PlainText
        color: VelariTheme.text
        font: VelariQuestionType.detail
    }
    VelariSlider {
        id: slider

        anchors.verticalCenter: parent.verticalCenter
        x: title.width + VelariGap.regular
        width: end.x - VelariGap.regular - x
        value: root.value
        to: root.to
        step: root.step
        onMoved: newValue => root.moved(Math.round(newValue))

        Accessible.name: "Toleranz"
        Accessible.description: root.readout
    }
    Row {
        id: end

        anchors.right: parent.right
        anchors.verticalCenter: parent.verticalCenter
        spacing: VelariGap.compact

        Item {
            visible: !root.precise
            width: Math.max(VelariSize.estimateValue, readout.implicitWidth)
            height: readout.implicitHeight

            VelariNumericValue {
                id: readout

                anchors.right: parent.right
                value: root.value
                text: root.readout
                color: VelariTheme.action
                font: VelariQuestionType.detail
            }
        }
        Text {
            anchors.verticalCenter: parent.verticalCenter
            visible: root.precise
            text: "±"
            color: VelariTheme.text
            font: VelariQuestionType.detail
        }
        QuizNumberField {
            visible: root.precise
            value: root.value
            to: root.to
            onMoved: newValue => root.moved(newValue)

            Accessible.name: "Toleranz"
        }
        Text {
            anchors.verticalCenter: parent.verticalCenter
            visible: root.precise
            text: root.unit
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: VelariQuestionType.detail
        }
    }
}
