import QtQuick
import Tavvel
import VelariUI

// Draws names from a list, none of them twice.
ToolView {
    id: root

    spacing: VelariGap.control

    ToolDrawController {
        id: pool

        surroundings: Surroundings
        dashboard: root.dashboard
        key: root.key
    }
    VelariLabel {
        objectName: "drawn"
        width: parent.width
        visible: text !== ""
        text: pool.last
        symbol: "shuffle"
        font: VelariTypography.sectionTitle
        wrapMode: Text.Wrap

        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }
    ToolPad {
        width: parent.width
        prompt: "Ein Name oder Thema pro Zeile"
        textHeight: 70
        target: pool
        property: "source"
    }
    Item {
        width: parent.width
        height: buttons.height

        Row {
            id: buttons

            spacing: VelariGap.regular

            VelariActionStyle {
                objectName: "draw"
                text: "Ziehen"
                symbol: "shuffle"
                enabled: pool.remaining > 0
                onClicked: pool.draw()
            }
            VelariActionStyle {
                objectName: "restart"
                text: "Neue Runde"
                symbol: "arrow.counterclockwise"
                iconOnly: true
                enabled: pool.last !== ""
                onClicked: pool.restart()
            }
        }
        VelariText {
            objectName: "remaining"
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            text: pool.remaining + " / " + pool.count
            color: VelariTheme.muted
            font: VelariTypography.numericInput

            Accessible.name: pool.remaining + " von " + pool.count + " übrig"
        }
    }
    VelariText {
        width: parent.width
        text: pool.remaining === 0 && pool.count > 0 ? "Runde beendet" : "Ohne Wiederholung"
        color: VelariTheme.muted
        font: VelariTypography.caption
    }
}
