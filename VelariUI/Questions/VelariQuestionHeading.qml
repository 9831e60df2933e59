import QtQuick
import VelariUI

// The title line of a question: a marker in its colour, its title, and the category where there is room for it.
Item {
    id: root

    property string text // the title
    property color tint: VelariTheme.accent // the colour of the question's category
    property bool selected: false // with a check mark in place of the marker
    property string category // its name; spoken also where there is no room to show it

    readonly property real leastWidth: title.x + Math.ceil(title.implicitWidth * title.smallest) // for all of the title
    readonly property bool fitsBoth: title.implicitWidth + VelariGap.group + categoryName.implicitWidth <= root.width - title.x

    implicitWidth: title.x + title.implicitWidth + (category ? VelariGap.group + categoryName.implicitWidth : 0)
    implicitHeight: Math.max(title.implicitHeight, marker.height)

    Accessible.role: Accessible.Heading
    Accessible.name: category ? text + ", " + category : text
    Accessible.selected: selected
    Accessible.selectable: selected

    Item {
        id: marker

        anchors.verticalCenter: parent.verticalCenter
        width: root.selected ? check.width : 8
        height: 16

        VelariIcon {
            id: check

            anchors.centerIn: parent
            visible: root.selected
            symbol: "checkmark.circle.fill"
            color: VelariTheme.action
            font: VelariTypography.questionCompact
        }
        VelariPlate {
            anchors.centerIn: parent
            visible: !root.selected
            width: 12
            height: 12
            radius: 6
            color: Qt.alpha(root.tint, 0.12)

            VelariPlate {
                anchors.centerIn: parent
                width: 9
                height: 9
                radius: 4.5
                color: root.tint
                line: Qt.rgba(0, 0, 0, 0.65)
            }
        }
    }
    Text {
        id: title

        readonly property real smallest: root.category ? 0.75 : 0.85

        anchors.verticalCenter: parent.verticalCenter
        x: marker.width + VelariGap.group
        width: Math.min(implicitWidth, root.width - x)
        text: root.text
        textFormat: Text.PlainText
        color: root.tint
        font: root.category ? VelariQuestionType.title : VelariTypography.questionCompact
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: Math.ceil(font.pixelSize * smallest)
        verticalAlignment: Text.AlignVCenter // beside the marker, also when it is set smaller
        elide: Text.ElideRight
    }
    Text {
        id: categoryName

        anchors.baseline: title.baseline
        anchors.left: title.right
        anchors.leftMargin: VelariGap.group
        visible: root.category && root.fitsBoth
        text: root.category
        textFormat: Text.PlainText
        color: root.tint
        font: VelariQuestionType.detail
    }
}
