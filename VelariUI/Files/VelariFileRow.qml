import QtQuick
import QtQuick.Templates as T
import VelariUI

// A file or folder in a VelariFilePanel. Its panel marks and opens it.
T.AbstractButton {
    id: control

    required property string fileName
    required property bool isFolder
    required property bool isMarked
    required property date changed

    readonly property bool isPicture: UserFolders.pictureTypes.includes(fileName.replace(/.*\./, "").toLowerCase())
    readonly property color ink: isMarked ? VelariTheme.base : VelariTheme.text

    implicitHeight: Math.max(VelariSize.dashRow, implicitContentHeight + 2 * VelariInset.compact)
    horizontalPadding: VelariInset.field
    text: fileName
    checkable: true
    checked: isMarked
    onToggled: toggle() // back: the panel says what is marked
    focusPolicy: Qt.NoFocus

    Accessible.name: fileName
    Accessible.description: isFolder ? "Ordner" : ""

    background: VelariPlate {
        radius: VelariRadius.icon
        color: control.isMarked ? VelariTheme.action : Qt.alpha(VelariTheme.text, control.hovered ? 0.06 : 0)
    }
    contentItem: Item {
        implicitHeight: label.implicitHeight

        VelariIcon {
            id: icon

            anchors.verticalCenter: parent.verticalCenter
            symbol: control.isFolder ? "folder.fill" : control.isPicture ? "photo" : "doc.text"
            font: label.font
            color: control.isMarked ? control.ink : control.isFolder ? VelariTheme.action : VelariTheme.muted
        }
        Text {
            id: label

            anchors.left: icon.right
            anchors.leftMargin: VelariGap.regular
            anchors.right: day.left
            anchors.rightMargin: VelariGap.group
            anchors.verticalCenter: parent.verticalCenter
            text: control.fileName
            textFormat: Text.PlainText
            color: control.ink
            font: VelariTypography.body
            elide: Text.ElideMiddle // the end tells one picture from the next
        }
        Text {
            id: day

            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            text: Days.text(control.changed)
            textFormat: Text.PlainText
            color: control.isMarked ? control.ink : VelariTheme.muted
            font: VelariTypography.detail
        }
    }

    VelariFocusRing {
        control: control
    }
}
