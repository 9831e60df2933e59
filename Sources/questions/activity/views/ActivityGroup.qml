import QtQuick
import Tavvel
import VelariUI

// The box of a category, with what has been sorted into it.
VelariPlate {
    id: root

    required property ActivityController activity
    required property ActivityRow row
    required property int index
    required property bool editing
    property var members: [] // their places among the items

    readonly property alias label: name
    readonly property color tint: VelariTheme.groupColors[Math.max(index, 0) % VelariTheme.groupColors.length]

    signal assigned(string key, int group)

    implicitHeight: box.height + 2 * VelariInset.compact
    radius: VelariRadius.well
    color: Qt.alpha(tint, 0.11)
    line: Qt.alpha(tint, 0.65)

    QuizDropPlace {
        tint: root.tint
        onTaken: key => root.assigned(key, root.index)
    }
    Column {
        id: box

        x: VelariInset.compact
        y: VelariInset.compact
        width: parent.width - 2 * x
        spacing: VelariGap.compact

        Item {
            width: parent.width
            height: Math.max(name.height, root.editing ? remove.height : 0)

            ActivityLabel {
                id: name

                anchors.verticalCenter: parent.verticalCenter
                width: parent.width - (root.editing ? remove.width + VelariGap.inlineGap : 0)
                row: root.row
                title: "Kategorie " + (root.index + 1)
                editing: root.editing
            }
            VelariActionStyle {
                id: remove

                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                visible: root.editing
                text: "Kategorie entfernen"
                symbol: "minus.circle"
                iconOnly: true
                destructive: true
                enabled: root.activity.groups.count > 2
                onClicked: root.activity.removeGroup(root.row.id)

                Accessible.name: "Kategorie " + (root.index + 1) + " entfernen"
            }
        }
        Text {
            width: parent.width
            height: Math.max(VelariSize.activityIndex, implicitHeight)
            visible: root.members.length === 0
            text: "Hier ablegen"
            color: VelariTheme.muted
            font: VelariQuestionType.detail
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignVCenter
        }
        Repeater {
            model: root.members.length // so that they stay while somebody writes

            ActivityChip {
                required property int index

                width: box.width
                activity: root.activity
                place: root.members[index] ?? -1
                editing: root.editing
                onAssigned: (key, group) => root.assigned(key, group)
            }
        }
    }
}
