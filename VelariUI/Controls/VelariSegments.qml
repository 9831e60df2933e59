import QtQuick
import VelariUI

// Offers a few values side by side, one of which is chosen. It leaves choosing to its owner, as VelariTabBar does.
Rectangle {
    id: root

    property var values: [] // one segment each, all different
    property var selected // the chosen value
    property var title: value => String(value) // the text of a value's segment

    signal select(var value) // another segment was pressed

    implicitWidth: segments.implicitWidth + 4
    implicitHeight: segments.implicitHeight + 4
    radius: VelariRadius.icon
    color: Qt.alpha(VelariTheme.text, 0.1)

    Accessible.role: Accessible.Grouping

    Row {
        id: segments

        x: 2
        y: 2

        Repeater {
            id: repeater

            model: root.values

            VelariPlainButton {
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

                width: Math.max(implicitWidth, (root.width - 4) / repeater.count)
                text: root.title(modelData)
                ink: isSelected ? VelariTheme.base : VelariTheme.text
                font: VelariTypography.action
                radius: VelariRadius.compact
                horizontalPadding: VelariInset.panel
                onClicked: {
                    if (!isSelected)
                        root.select(modelData)
                }
                Keys.onRightPressed: choose(1)
                Keys.onLeftPressed: choose(-1)

                Accessible.role: Accessible.RadioButton
                Accessible.checkable: true
                Accessible.checked: isSelected

                background: Rectangle {
                    implicitHeight: 24
                    radius: VelariRadius.compact
                    color: segment.isSelected ? VelariTheme.action : Qt.alpha(VelariTheme.text, segment.hovered ? 0.08 : 0)
                }
            }
        }
    }
}
