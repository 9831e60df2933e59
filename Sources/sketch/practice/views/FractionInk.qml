import QtQuick
import QtQuick.Layouts
import Tavvel
import VelariUI

// A sheet on which a learner writes an answer by hand.
Item {
    id: root

    required property FractionHand hand

    component Tool: VelariPlainButton {
        iconOnly: true
        horizontalPadding: VelariInset.label
    }

    clip: true

    VelariInk {
        anchors.fill: parent
        lines: root.hand.lines
    }
    VelariPlate { // the whole page looks like paper, but only here can one write
        anchors.fill: sheet
        color: "transparent"
        radius: VelariRadius.panel
        line: Qt.alpha(VelariTheme.text, 0.2)
    }
    MouseArea {
        id: sheet

        objectName: "sheet"
        width: parent.width
        height: parent.height - bar.height - VelariGap.caption
        preventStealing: true // by the view that scrolls
        cursorShape: Qt.CrossCursor
        onPositionChanged: event => root.hand.move(Qt.point(event.x, event.y))
        onReleased: event => root.hand.lift(Qt.point(event.x, event.y))
        onCanceled: root.hand.lift(Qt.point(mouseX, mouseY)) // something has opened over the sheet: what was drawn stays
        onPressed: event => root.hand.move(Qt.point(event.x, event.y))

        Accessible.role: Accessible.Canvas
        Accessible.name: "Handschriftliche Antwort"
        Accessible.description: "Du kannst die Antwort auch ins Textfeld tippen."
    }
    VelariPlate {
        id: bar

        anchors.horizontalCenter: parent.horizontalCenter
        anchors.bottom: parent.bottom
        width: Math.min(row.implicitWidth + 2 * VelariInset.field, parent.width)
        height: row.implicitHeight + 2 * VelariInset.small
        radius: height / 2
        color: VelariTheme.opaqueGlass

        RowLayout {
            id: row

            anchors.centerIn: parent
            width: Math.min(implicitWidth, root.width - 2 * VelariInset.field)
            enabled: root.hand.correctable
            spacing: VelariGap.control

            VelariText {
                objectName: "status"
                Layout.fillWidth: true
                Layout.preferredWidth: VelariTextWidth.of(text, font)
                text: root.hand.status
                color: VelariTheme.text
                font: VelariTypography.caption
                wrapMode: Text.Wrap
                onTextChanged: {
                    if (root.hand.drawing)
                        Surroundings.announce(root.hand.status)
                }
            }
            Rectangle {
                implicitWidth: 1
                implicitHeight: 22
                color: Qt.alpha(VelariTheme.text, 0.2)
            }
            Tool {
                objectName: "takeBack"
                text: "Letzter Strich zurück"
                symbol: "arrow.uturn.backward"
                onClicked: root.hand.takeBack()
            }
            Tool {
                objectName: "clear"
                text: "Handschrift löschen"
                symbol: "eraser"
                onClicked: root.hand.clear()
            }
        }
    }
}
