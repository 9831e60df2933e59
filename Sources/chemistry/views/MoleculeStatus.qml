import QtQuick
import Tavvel
import VelariUI

// Tells what the last edit of a molecule did, or else what can be done next.
Item {
    id: root

    required property MoleculeController molecule

    readonly property real room: parent ? parent.width : 0

    implicitWidth: row.width + 2 * VelariInset.label
    implicitHeight: row.height + 2 * VelariInset.label

    Accessible.role: Accessible.StaticText
    Accessible.name: message.text

    Connections {
        target: root.molecule

        function onAnswered(message) {
            Surroundings.announce(message)
            arrival.restart()
        }
    }
    VelariPlate {
        anchors.fill: parent
        radius: VelariTheme.radius
        color: VelariTheme.smoke
    }
    VelariGlassPlate {
        anchors.fill: parent
    }
    Row {
        id: row

        x: VelariInset.label
        y: VelariInset.label
        spacing: VelariInset.icon

        VelariIcon {
            id: icon

            anchors.verticalCenter: parent.verticalCenter
            font: message.font
            symbol: root.molecule.correct ? "checkmark.circle" : root.molecule.notified ? "exclamationmark.triangle" : "info.circle"
            color: root.molecule.correct ? VelariTheme.success : root.molecule.notified ? VelariTheme.warning : VelariTheme.sky
        }
        Text {
            id: unit

            anchors.verticalCenter: parent.verticalCenter
            visible: root.molecule.polymer
            text: "Wiederholeinheit"
            color: VelariTheme.text
            font: VelariTypography.detailEmphasis

            Accessible.ignored: true
        }
        Text {
            id: message

            readonly property real beside: icon.width + row.spacing + (unit.visible ? unit.width + row.spacing : 0)

            anchors.verticalCenter: parent.verticalCenter
            width: Math.min(VelariTextWidth.of(text, font), root.room - beside - 2 * VelariInset.label)
            text: root.molecule.guidance
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: VelariTypography.detail
            wrapMode: Text.Wrap

            Accessible.ignored: true

            VelariAnimation on opacity {
                id: arrival

                running: false
                from: 0
                to: 1
                motion: VelariMotion.contentChange
            }
        }
    }
}
