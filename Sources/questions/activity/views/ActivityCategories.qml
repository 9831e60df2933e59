import QtQuick
import Tavvel
import VelariUI

// Things to be sorted into categories, by dragging them into the box or by a menu.
Column {
    id: root

    required property ActivityController activity
    required property bool editing

    readonly property int revision: activity.question.revision
    readonly property int columns: width > 420 * Surroundings.textScale ? 2 : 1
    readonly property real column: (width - (columns - 1) * VelariGap.activityGrid) / columns
    readonly property var open: revision >= 0 ? activity.members(-1) : []

    function assign(key: string, group: int): void {
        activity.assign(key, group)
        const name = activity.nameOf(key)
        Surroundings.announce(group < 0 ? name + " ist wieder offen" : name + " ist jetzt in " + activity.groupName(group))
    }
    // Whoever sorts by the menu goes on with the next that is open, and after the last one with what has been sorted.
    function goOn(place: int): void {
        const next = pool.count > 0 ? pool.itemAt(Math.min(place, pool.count - 1)).menu : nextItemInFocusChain()
        next.forceActiveFocus(Qt.TabFocusReason)
    }

    spacing: VelariGap.regular

    Item {
        width: parent.width
        height: Math.max(instruction.height, add.height)

        VelariText {
            id: instruction

            anchors.verticalCenter: parent.verticalCenter
            width: parent.width - (root.editing ? add.width + VelariGap.regular : 0)
            text: "Element in eine Kategorie ziehen oder per Menü zuweisen."
            color: VelariTheme.muted
            font: VelariQuestionType.detail
            wrapMode: Text.Wrap
        }
        VelariActionStyle {
            id: add

            objectName: "addGroup"
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            visible: root.editing
            text: "Kategorie"
            symbol: "plus"
            enabled: root.activity.groups.count < root.activity.groupLimit
            onClicked: {
                root.activity.addGroup()
                groups.itemAt(groups.count - 1).label.forceActiveFocus(Qt.TabFocusReason)
            }
        }
    }
    VelariText {
        width: parent.width
        visible: root.editing && text !== ""
        text: root.activity.groupProblem
        color: VelariTheme.warning
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap
    }
    Grid {
        width: parent.width
        columns: root.columns
        spacing: VelariGap.activityGrid

        Repeater {
            id: groups

            model: root.activity.groups

            ActivityGroup {
                objectName: "group"
                width: root.column
                activity: root.activity
                editing: root.editing
                members: root.revision >= 0 ? root.activity.members(index) : []
                onAssigned: (key, group) => root.assign(key, group)
            }
        }
    }
    Repeater {
        model: root.editing ? root.activity.items : null

        ActivityLine {
            id: line

            width: root.width
            editing: true

            ActivityAssignment {
                activity: root.activity
                row: line.row
                named: true
                onAssigned: group => root.assign(line.row.id, group)
            }
            ActivityRemove {
                activity: root.activity
                item: line.row.id
                place: line.index
            }
        }
    }
    VelariText {
        visible: !root.editing
        text: "Noch offen · " + root.open.length
        color: VelariTheme.text
        font: VelariQuestionType.heading
    }
    Grid {
        width: parent.width
        visible: !root.editing
        columns: root.columns
        spacing: VelariGap.activityGrid

        Repeater {
            id: pool

            model: root.editing ? 0 : root.open.length

            ActivityChip {
                required property int index

                objectName: "chip"
                width: root.column
                activity: root.activity
                place: root.open[index] ?? -1
                editing: false
                onAssigned: (key, group) => {
                    Qt.callLater(root.goOn, index)
                    root.assign(key, group)
                }
            }
        }
    }
}
