import QtQuick
import Tavvel
import VelariUI

// Sorts an item into a category by a menu.
VelariActionStyle {
    id: root

    required property ActivityController activity
    required property ActivityRow row
    required property bool named // shows the category, not only a symbol

    readonly property int current: row && activity.question.revision >= 0 ? activity.groupOf(row.id) : -1

    signal assigned(int group)

    objectName: "assign"
    implicitWidth: named ? VelariSize.groupAction * Surroundings.textScale + 2 * horizontalPadding : implicitContentWidth + 2 * horizontalPadding
    text: named ? current < 0 ? "Zuweisen" : activity.question.revision >= 0 ? activity.groupLabel(current) : ""
                : "Kategorie wählen"
    symbol: named ? "" : "arrow.turn.up.right"
    iconOnly: !named
    onClicked: {
        menu.active = false // it lists the names that there are now
        menu.active = true
        menu.item.open()
    }

    Accessible.name: row && row.label ? "Kategorie für " + row.label + " wählen" : "Kategorie wählen"

    Loader {
        id: menu

        active: false
        sourceComponent: VelariMenu {
            parent: root

            Repeater {
                model: root.activity.groups.count

                VelariMenuItem {
                    required property int index

                    text: root.activity.groupName(index)
                    checkable: true
                    checked: index === root.current
                    onTriggered: root.assigned(index)
                }
            }
            VelariMenuSeparator {}
            VelariMenuItem {
                text: "Zuordnung lösen"
                enabled: root.current >= 0
                onTriggered: root.assigned(-1)
            }
        }
    }
}
