import QtQuick
import VelariUI

// A slider over a range. It shows `value` and asks its owner to change it:
//     VelariSlider { value: draft.tolerance; to: 100; step: 5; onMoved: newValue => draft.tolerance = newValue }
// Give it an Accessible.name.
Item { // a T.Control would have no role for screen readers
    id: root

    property real value: 0 // where the thumb stands
    property real from: 0 // the lowest value
    property real to: 1 // the highest value
    property real step: 0 // between the values on offer; 0 offers every value

    readonly property real stepSize: step // under the names that screen readers ask for
    readonly property real minimumValue: from
    readonly property real maximumValue: to
    readonly property bool mirrored: LayoutMirroring.enabled
    readonly property real travel: Math.max(width - VelariSize.sliderHalo, 0)
    readonly property real fill: travel * VelariSliderRules.fraction(value, from, to)
    readonly property bool highlighted: enabled && (hover.hovered || pointer.dragging || activeFocus)

    signal moved(real newValue) // the person chose another value
    signal editingChanged(bool editing) // before the first and after the last value of one drag, key or spoken step

    function adjust(increasing: bool) {
        if (!enabled)
            return
        editingChanged(true)
        moved(VelariSliderRules.adjusted(value, increasing, from, to, step))
        editingChanged(false)
    }

    implicitWidth: 160
    implicitHeight: VelariSize.sliderTarget
    opacity: enabled ? 1 : VelariAlpha.sliderDisabled
    activeFocusOnTab: true

    Accessible.role: Accessible.Slider
    Accessible.focusable: true
    Accessible.onIncreaseAction: adjust(true)
    Accessible.onDecreaseAction: adjust(false)

    Keys.onRightPressed: adjust(!mirrored)
    Keys.onLeftPressed: adjust(mirrored)
    Keys.onUpPressed: adjust(true)
    Keys.onDownPressed: adjust(false)

    component Soft: VelariPlate { // a little lighter at the top
        radius: height / 2
        topColor: Qt.tint(color, Qt.rgba(1, 1, 1, 0.18))
    }

    VelariPlate {
        id: track

        anchors.verticalCenter: parent.verticalCenter
        x: VelariSize.sliderHalo / 2
        width: root.travel
        height: VelariSize.sliderTrack
        radius: height / 2
        color: Qt.alpha(VelariTheme.text, VelariAlpha.sliderRail)
    }
    Soft {
        anchors.verticalCenter: parent.verticalCenter
        x: root.mirrored ? track.x + track.width - width : track.x
        width: root.fill
        height: VelariSize.sliderTrack
        color: VelariTheme.action
    }
    VelariPlate {
        id: halo

        anchors.verticalCenter: parent.verticalCenter
        x: root.mirrored ? root.travel - root.fill : root.fill
        width: VelariSize.sliderHalo
        height: width
        radius: width / 2
        color: Qt.alpha(VelariTheme.action, root.highlighted ? VelariAlpha.sliderHalo : 0)

        Behavior on color {
            VelariAnimation {
                motion: VelariMotion.hover
            }
        }

        Soft {
            anchors.centerIn: parent
            width: VelariSize.sliderThumb
            height: width
            color: VelariTheme.text
        }
        VelariPlate {
            anchors.centerIn: parent
            width: VelariSize.sliderThumb
            height: width
            radius: width / 2
            color: "transparent"
            lineWidth: 2
            line: Qt.alpha(VelariTheme.action, root.activeFocus ? 1 : VelariAlpha.sliderEdge)
            core: VelariSize.sliderCore
            coreColor: VelariTheme.base
        }
    }

    HoverHandler {
        id: hover
    }
    MouseArea {
        id: pointer

        property bool dragging: false
        property real grabOffset: 0 // between the pointer and the thumb that it holds

        function leadingX(x: real): real {
            return (root.mirrored ? width - x : x) - VelariSize.sliderHalo / 2
        }
        function begin(x: real) {
            const offset = leadingX(x) - root.fill
            grabOffset = Math.abs(offset) <= 10 ? offset : 0
            dragging = true
            root.forceActiveFocus(Qt.MouseFocusReason)
            root.editingChanged(true)
        }
        function drag(x: real) {
            const place = (leadingX(x) - grabOffset) / root.travel
            const newValue = VelariSliderRules.valueAt(place, root.from, root.to, root.step)
            if (newValue !== root.value)
                root.moved(newValue)
        }
        function end() {
            if (!dragging)
                return
            dragging = false
            root.editingChanged(false)
        }

        anchors.fill: parent
        preventStealing: true
        onPressed: mouse => {
            if (root.travel > 0) {
                begin(mouse.x)
                drag(mouse.x)
            }
        }
        onPositionChanged: mouse => {
            if (dragging)
                drag(mouse.x)
        }
        onReleased: end()
        onCanceled: end()
    }
}
