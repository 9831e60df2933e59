import QtQuick
import QtQuick.Templates as T
import VelariUI

// Offers a few values side by side, one of which is chosen. It leaves choosing to its owner, as VelariTabBar does.
VelariPlate {
    id: root

    property var values: [] // one segment each, all different
    property var selected // the chosen value
    property var title: value => String(value) // the text of a value's segment

    // All are as wide as this one needs to be. Taken from their widths, they would never get narrower again.
    readonly property real widest: Math.max(0, ...Array.from(segments.children).map(segment => segment.implicitWidth))

    signal select(var value) // another segment was pressed

    implicitWidth: repeater.count * widest + 4
    implicitHeight: segments.implicitHeight + 4
    radius: VelariRadius.icon
    color: Qt.alpha(VelariTheme.text, 0.1)
    opacity: enabled ? 1 : 0.45

    Accessible.role: Accessible.Grouping

    Row {
        id: segments

        x: 2
        y: 2

        Repeater {
            id: repeater

            model: root.values

            T.RadioButton {
                id: segment

                required property int index
                required property var modelData

                readonly property bool isSelected: modelData === root.selected

                function choose(by: int) {
                    const next = repeater.itemAt(index + by)
                    if (next) {
                        next.forceActiveFocus(Qt.TabFocusReason)
                        root.select(next.modelData)
                    }
                }

                function accessibleToggleAction() { // which Qt asks for
                    if (enabled)
                        clicked()
                }

                objectName: text
                width: Math.max(implicitWidth, (root.width - 4) / repeater.count)
                implicitWidth: implicitContentWidth + leftPadding + rightPadding
                implicitHeight: Math.max(implicitBackgroundHeight, implicitContentHeight + topPadding + bottomPadding)
                horizontalPadding: VelariInset.panel
                verticalPadding: VelariInset.small
                text: root.title(modelData)
                font: VelariTypography.action
                z: visualFocus ? 1 : 0 // the ring before its neighbours
                checked: isSelected
                autoExclusive: false
                hoverEnabled: true
                focusPolicy: Qt.TabFocus
                onToggled: toggle() // back, until its owner has chosen it
                onClicked: {
                    if (!isSelected)
                        root.select(modelData)
                }
                Keys.onReturnPressed: clicked()
                Keys.onEnterPressed: clicked()
                Keys.onRightPressed: choose(1)
                Keys.onLeftPressed: choose(-1)

                Accessible.name: text
                Accessible.onPressAction: accessibleToggleAction()

                contentItem: VelariLabel {
                    text: segment.text
                    color: segment.isSelected ? VelariTheme.base : VelariTheme.text
                    font: segment.font
                    alignment: Qt.AlignHCenter
                }
                background: VelariPlate {
                    implicitHeight: 24
                    radius: VelariRadius.compact
                    color: segment.isSelected ? VelariTheme.action : Qt.alpha(VelariTheme.text, segment.hovered ? 0.08 : 0)
                }

                VelariFocusRing {
                    control: segment
                    controlRadius: VelariRadius.compact
                }
            }
        }
    }
}
