import QtQuick
import QtQuick.Templates as T
import VelariUI

// Switches between a few values. It shows which one is selected and leaves selecting to its owner:
//     VelariTabBar { values: ["cover", "list"]; selected: page; title: v => …; symbol: v => VelariSymbol.grid
//                    onSelect: v => page = v }
Item {
    id: root

    property var values: [] // one tab each, all different
    property var selected // the value whose tab is filled
    property bool iconsOnly: false // titles are only spoken and shown as help
    property var title: value => String(value) // the text of a value's tab
    property var symbol: value => "" // the symbol of a value's tab, one of VelariSymbol

    signal select(var value) // a tab was pressed, the selected one included

    implicitWidth: tabs.width + 2 * VelariInset.small
    implicitHeight: tabs.height + 2 * VelariInset.small

    Accessible.role: Accessible.PageTabList

    VelariGlassPlate {
        anchors.fill: parent
        radius: Infinity
    }
    Row {
        id: tabs

        anchors.centerIn: parent
        spacing: VelariGap.tight

        Repeater {
            id: repeater

            model: root.values

            VelariPlainButton {
                id: tab

                required property int index
                required property var modelData

                readonly property bool isSelected: modelData === root.selected

                function moveFocus(by: int) {
                    const next = repeater.itemAt(index + by)
                    if (next)
                        next.forceActiveFocus(Qt.TabFocusReason)
                }

                text: root.title(modelData)
                symbol: root.symbol(modelData)
                iconOnly: root.iconsOnly
                help: text
                ink: isSelected ? VelariTheme.base : VelariTheme.text
                font: VelariTypography.label
                radius: height / 2
                horizontalPadding: root.iconsOnly ? 0 : 16
                onClicked: root.select(modelData)
                Keys.onRightPressed: moveFocus(1)
                Keys.onLeftPressed: moveFocus(-1)

                Accessible.role: Accessible.PageTab
                Accessible.selectable: true
                Accessible.selected: isSelected

                background: Rectangle {
                    implicitWidth: 40
                    implicitHeight: 38
                    radius: height / 2
                    color: tab.isSelected ? VelariTheme.action : Qt.alpha(VelariTheme.text, tab.hovered ? 0.1 : 0)
                }
            }
        }
    }
}
