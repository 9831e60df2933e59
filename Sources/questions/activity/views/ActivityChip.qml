import QtQuick
import Tavvel
import VelariUI

// An item that is sorted into a category, or waits for that.
VelariWell {
    id: root

    required property ActivityController activity
    required property int place // among the items
    required property bool editing

    readonly property ActivityRow row: activity.question.revision >= 0 ? activity.items.at(place) : null
    readonly property alias menu: menu

    signal assigned(string key, int group)

    padding: VelariInset.small

    contentItem: Item {
        implicitHeight: Math.max(number.height, text.height, menu.height)

        ActivityNumber {
            id: number

            anchors.verticalCenter: parent.verticalCenter
            index: root.place
            palette: root.row ? root.row.color : 0
        }
        Text {
            id: text

            anchors.verticalCenter: parent.verticalCenter
            x: number.width + VelariGap.inlineGap
            width: parent.width - x - (root.editing ? 0 : menu.width + VelariGap.inlineGap)
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: VelariQuestionType.label
            wrapMode: Text.Wrap

            Accessible.role: Accessible.StaticText
            Accessible.name: text.text

            VelariTextEcho on text {
                source: root.row
                property: "text"
                otherwise: "Element " + (root.place + 1)
            }
        }
        ActivityAssignment {
            id: menu

            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            visible: !root.editing
            activity: root.activity
            row: root.row
            named: false
            onAssigned: group => root.assigned(root.row.id, group)
        }
    }
    data: QuizDragged {
        key: root.row ? root.row.id : ""
    }
}
