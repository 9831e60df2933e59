import QtQuick
import QtQuick.Templates as T
import VelariUI

// A whole number with a text that tells it, and two buttons that lower and raise it. It shows `value` and asks its
// owner to change it:
//     VelariStepper { title: "Plätze"; value: draft.places; from: 1; onMoved: newValue => draft.places = newValue }
Item { // a T.Control would have no role for screen readers
    id: control

    property string title // what the number is about. Screen readers say the number themselves
    property string text: title + ": " + value // is shown
    property real value: 0 // the number; one outside the range is shown as it is
    property real from: 0 // the lowest number on offer
    property real to: Number.MAX_SAFE_INTEGER // the highest
    property font font: onQuestion ? VelariQuestionType.detailLabel : VelariTypography.body // of the text
    property color ink: VelariTheme.text // of the text
    property bool showsText: true

    readonly property real minimumValue: from // under the names that screen readers ask for
    readonly property real maximumValue: to
    readonly property real stepSize: 1
    readonly property bool visualFocus: activeFocus
    readonly property bool onQuestion: Velari.questionSurface // where the buttons are larger, each on a plate of its own

    signal moved(real newValue) // the person chose another number

    function step(by: int) {
        const next = Math.min(Math.max(value + by, from), to)
        if (enabled && (next - value) * by > 0) // beyond its range, a number is only led back
            moved(next)
    }

    implicitWidth: (showsText ? label.implicitWidth + VelariGap.group : 0) + buttons.width
    implicitHeight: Math.max(label.implicitHeight, buttons.height) + 2 * VelariInset.edge
    opacity: enabled ? 1 : 0.45
    activeFocusOnTab: true

    Keys.onRightPressed: step(1)
    Keys.onUpPressed: step(1)
    Keys.onLeftPressed: step(-1)
    Keys.onDownPressed: step(-1)

    Accessible.role: Accessible.SpinBox
    Accessible.name: title
    Accessible.focusable: true
    Accessible.onIncreaseAction: step(1)
    Accessible.onDecreaseAction: step(-1)

    component Step: T.AbstractButton {
        id: button

        property string symbol

        width: control.onQuestion ? VelariSize.fieldHeight : 30
        height: control.onQuestion ? VelariSize.fieldHeight : 24
        hoverEnabled: true
        focusPolicy: Qt.NoFocus // the arrow keys step, wherever in the control
        autoRepeat: true
        opacity: enabled ? 1 : 0.4
        Accessible.ignored: true

        contentItem: Item {
            VelariIcon {
                anchors.centerIn: parent
                symbol: button.symbol
                size: control.onQuestion ? 17 : 13 // odd, so that its lines fill a row of pixels
                color: VelariTheme.action
            }
        }
        background: VelariPlate {
            radius: control.onQuestion ? VelariRadius.choice : VelariRadius.compact
            color: Qt.alpha(VelariTheme.action, (control.onQuestion ? 0.18 : 0)
                                                + (button.down ? 0.26 : button.hovered && button.enabled ? 0.16 : 0))
        }
    }

    Text {
        id: label

        anchors.verticalCenter: parent.verticalCenter
        width: parent.width - buttons.width - VelariGap.group
        visible: control.showsText
        text: control.text
        textFormat: Text.PlainText
        color: control.ink
        font: VelariTypography.digits(control.font)
        wrapMode: Text.Wrap
    }
    VelariPlate {
        id: buttons

        anchors.right: parent.right
        anchors.verticalCenter: parent.verticalCenter
        width: pair.width + 4
        height: pair.height + 4
        radius: control.onQuestion ? VelariRadius.choice : VelariRadius.icon
        color: Qt.alpha(VelariTheme.action, control.onQuestion ? 0 : 0.09)

        Row {
            id: pair

            x: 2
            y: 2
            spacing: control.onQuestion ? VelariGap.compact : 0

            Step {
                objectName: "lower"
                symbol: "minus"
                enabled: control.value > control.from
                onClicked: control.step(-1)
            }
            Step {
                objectName: "raise"
                symbol: "plus"
                enabled: control.value < control.to
                onClicked: control.step(1)
            }
        }
        VelariFocusRing {
            control: control
            anchors.fill: parent
            controlRadius: parent.radius
        }
    }
}
