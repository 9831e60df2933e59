import QtQuick
import QtQuick.Layouts

// A bar whose middle group stays in its very centre, and moves to a second line where that is too narrow.
Item {
    id: root

    property alias leading: leadingGroup.data // items at the left edge
    property alias middle: middleGroup.data // items in the centre
    property alias trailing: trailingGroup.data // items at the right edge

    readonly property real side: Math.max(leadingGroup.width, trailingGroup.width) + 12
    readonly property real natural: middleGroup.width + 2 * side
    readonly property real span: Math.max(width, middleGroup.width, leadingGroup.width + trailingGroup.width + 8)
    readonly property real outerHeight: Math.max(leadingGroup.height, trailingGroup.height)
    readonly property bool oneLine: span >= natural
    readonly property real firstLine: oneLine ? implicitHeight : outerHeight

    implicitWidth: natural
    implicitHeight: oneLine ? Math.max(outerHeight, middleGroup.height) : outerHeight + 8 + middleGroup.height

    RowLayout {
        id: leadingGroup

        y: Math.round((root.firstLine - height) / 2)
        spacing: 0
    }
    RowLayout {
        id: middleGroup

        x: Math.round((root.span - width) / 2)
        y: root.oneLine ? Math.round((root.firstLine - height) / 2) : root.outerHeight + 8
        spacing: 0
    }
    RowLayout {
        id: trailingGroup

        x: root.span - width
        y: Math.round((root.firstLine - height) / 2)
        spacing: 0
    }
}
