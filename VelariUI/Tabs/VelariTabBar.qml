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
    opacity: enabled ? 1 : 0.45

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

            T.TabButton {
                id: tab

                required property int index
                required property var modelData

                readonly property bool isSelected: modelData === root.selected

                function moveFocus(by: int) {
                    const next = repeater.itemAt(index + by)
                    if (next)
                        next.forceActiveFocus(Qt.TabFocusReason)
                }

                implicitWidth: Math.max(implicitBackgroundWidth, implicitContentWidth + leftPadding + rightPadding)
                implicitHeight: Math.max(implicitBackgroundHeight, implicitContentHeight)
                horizontalPadding: root.iconsOnly ? 0 : 16
                text: root.title(modelData)
                font: VelariTypography.label
                z: visualFocus ? 1 : 0 // the ring before its neighbours
                checkable: false
                hoverEnabled: true
                focusPolicy: Qt.TabFocus
                onClicked: root.select(modelData)
                Keys.onReturnPressed: clicked()
                Keys.onEnterPressed: clicked()
                Keys.onRightPressed: moveFocus(1)
                Keys.onLeftPressed: moveFocus(-1)

                Accessible.name: text
                Accessible.selectable: true
                Accessible.selected: isSelected
                Accessible.description: isSelected ? "Ausgewählt" : "" // which screen readers take for granted
                Accessible.onPressAction: {
                    if (enabled)
                        clicked()
                }

                contentItem: VelariLabel {
                    text: tab.text
                    symbol: root.symbol(tab.modelData)
                    symbolSize: 17 * Surroundings.textScale
                    spacing: VelariGap.regular
                    iconOnly: root.iconsOnly
                    color: tab.isSelected ? VelariTheme.base : VelariTheme.text
                    font: tab.font
                    alignment: Qt.AlignHCenter
                }
                background: VelariPlate {
                    implicitWidth: 40
                    implicitHeight: 38
                    radius: height / 2
                    color: tab.isSelected ? VelariTheme.action : Qt.alpha(VelariTheme.text, tab.hovered ? 0.1 : 0)
                }

                VelariFocusRing {
                    control: tab
                    controlRadius: tab.height / 2
                }
                VelariHelp {
                    control: tab
                    text: tab.text
                    forKeys: root.iconsOnly
                }
            }
        }
    }
}
