import QtQuick
import VelariUI

// A task or an appointment in its list.
Item {
    id: root

    required property var entry // a ToolListStorage::Entry
    property bool scheduled: false // an appointment, which can't be ticked off
    readonly property Item first: removal // so that one can be removed after the other, as each is asked about

    signal toggled()
    signal removalWanted()

    implicitHeight: Math.max(words.height, removal.height)

    VelariPlainButton {
        id: check

        objectName: "check " + root.entry.title
        anchors.verticalCenter: parent.verticalCenter
        visible: !root.scheduled
        text: (root.entry.done ? "Wieder öffnen – " : "Erledigen – ") + root.entry.title
        symbol: root.entry.done ? "checkmark.circle.fill" : "circle"
        iconOnly: true
        ink: VelariTheme.action
        font: VelariTypography.section
        onClicked: root.toggled()
    }
    Column {
        id: words

        anchors.verticalCenter: parent.verticalCenter
        x: root.scheduled ? 0 : check.width + VelariGap.regular
        width: removal.x - VelariGap.regular - x
        spacing: VelariGap.paired

        Text {
            visible: text !== ""
            text: root.entry.dateText
            color: VelariTheme.muted
            font: VelariTypography.digits(VelariTypography.captionLabel)
        }
        VelariText {
            objectName: "title"
            width: parent.width
            text: VelariTextWidth.parted(root.entry.title, font, width)
            color: root.entry.done ? VelariTheme.muted : VelariTheme.text
            font.family: VelariTypography.body.family
            font.pixelSize: VelariTypography.body.pixelSize
            font.strikeout: root.entry.done
            wrapMode: Text.Wrap

            Accessible.name: root.scheduled ? root.entry.dateText + ", " + root.entry.title : root.entry.title
        }
    }
    VelariActionStyle {
        id: removal

        objectName: "remove " + root.entry.title
        anchors.right: parent.right
        anchors.verticalCenter: parent.verticalCenter
        text: "Löschen – " + root.entry.title
        symbol: "trash"
        iconOnly: true
        destructive: true
        onClicked: root.removalWanted()
    }
}
