import QtQuick
import Tavvel
import VelariUI

// A page for ideas.
ToolView {
    id: root

    spacing: VelariGap.control

    AccountChoice {
        id: notes

        dashboard: root.dashboard
        key: root.key
        initial: ""
    }
    ToolPad {
        width: parent.width
        prompt: "Ideen für die nächste Runde …"
        textHeight: 142
        text: notes.value
        onEdited: text => notes.value = text
    }
    Item {
        width: parent.width
        height: count.height

        VelariLabel {
            width: Math.min(implicitWidth, parent.width - count.width - VelariGap.regular)
            text: "Lokal gesichert"
            symbol: "internaldrive"
            color: VelariTheme.muted
            font: VelariTypography.caption
        }
        Text {
            id: count

            objectName: "characters"
            anchors.right: parent.right
            text: Numbers.count(Numbers.characters(notes.value)) + " Zeichen"
            color: VelariTheme.muted
            font: VelariTypography.captionMetric

            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
    }
}
