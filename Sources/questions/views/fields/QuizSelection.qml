import QtQuick
import QtQuick.Layouts
import VelariUI

// An answer, or a way to go on, that is chosen by a click.
VelariQuestionButtonStyle {
    id: root

    property bool selected: false
    property color tint: VelariTheme.action
    property bool multiple: false // several can be chosen: square marks
    property bool reviewed: false // only shown: it stays readable while it can't be clicked
    property QuizSelectionGroup group // whose lights it shares
    property string mark // a symbol in place of the empty mark

    readonly property bool ownLight: !group || group.selected !== root
    readonly property real leastWidth: { // in which no word is broken
        const words = text.split(/\s+/).map(word => letters.advanceWidth(word))
        return Math.ceil(leftPadding + contentItem.titleStart + Math.max(...words) + rightPadding)
    }

    function share() {
        if (!group)
            return
        if (selected && !multiple)
            group.selected = root
        else if (group.selected === root)
            group.selected = null
    }

    onSelectedChanged: share()
    onGroupChanged: share()
    onHoveredChanged: {
        if (group && hovered)
            group.hovered = enabled ? root : null
    }

    Layout.fillWidth: true
    Layout.fillHeight: true
    Layout.preferredWidth: group ? group.widest : 1 // all of a row are equally wide
    Layout.minimumWidth: group ? leastWidth : -1
    implicitHeight: Math.max(VelariSize.fieldHeight, implicitContentHeight + topPadding + bottomPadding)
    horizontalPadding: VelariInset.label
    verticalPadding: 5
    radius: VelariRadius.choice
    keepsLabelVisible: reviewed
    symbol: selected ? (multiple ? "checkmark.square.fill" : "checkmark.circle.fill")
          : mark !== "" ? mark : multiple ? "square" : "circle"
    font: VelariQuestionType.detailLabel
    ink: tint
    checkable: true
    checked: selected

    Accessible.role: multiple ? Accessible.CheckBox : Accessible.RadioButton

    FontMetrics {
        id: letters

        font: root.font
    }

    contentItem: VelariLabel {
        text: root.text
        symbol: root.symbol
        color: root.labelColor
        font: root.font
        alignment: Qt.AlignHCenter
        wrapMode: Text.Wrap
    }
    background: VelariPlate {
        radius: VelariRadius.choice
        color: Qt.alpha(root.tint, 0.085)

        VelariPlate {
            anchors.fill: parent
            visible: root.selected && root.ownLight
            radius: parent.radius
            color: Qt.alpha(root.tint, 0.095)
            line: root.tint
        }
        VelariPlate {
            anchors.fill: parent
            visible: !root.group && root.hovered && root.enabled
            radius: parent.radius
            color: Qt.alpha(root.tint, 0.085)
        }
    }
}
