import QtQuick
import VelariUI

// Stands for somebody who is to get access: their initials, on a colour of their own.
Item {
    id: root

    required property var person // a SharingPerson
    property real size: 32 // across

    readonly property color color: VelariTheme.groupColors[person.color]

    implicitWidth: size
    implicitHeight: size

    VelariPlate {
        anchors.fill: parent
        radius: width / 2
        color: VelariTheme.base
    }
    VelariPlate {
        anchors.fill: parent
        radius: width / 2
        color: Qt.alpha(root.color, VelariAlpha.recipientTint)
    }
    Text {
        anchors.centerIn: parent
        text: root.person.initials
        textFormat: Text.PlainText
        color: root.color
        font: VelariTypography.collaboratorInitials(root.size)
    }
    VelariGlassRim {
        anchors.fill: parent
        radius: Infinity
    }
}
