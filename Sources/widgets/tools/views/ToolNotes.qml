import QtQuick
import Tavvel
import VelariUI

// A page for ideas.
ToolView {
    id: root

    spacing: VelariGap.control

    ToolNotesController {
        id: notes

        dashboard: root.dashboard
        key: root.key
    }
    ToolPad {
        width: parent.width
        prompt: "Ideen für die nächste Runde …"
        textHeight: 142
        target: notes
        property: "text"
    }
    Item {
        width: parent.width
        height: count.height

        VelariLabel {
            width: Math.min(implicitWidth, parent.width - count.width - VelariGap.regular)
            text: notes.unsaved ? "Noch nicht gesichert" : "Lokal gesichert"
            symbol: notes.unsaved ? "exclamationmark.triangle" : "internaldrive"
            color: notes.unsaved ? VelariTheme.warning : VelariTheme.muted
            font: VelariTypography.caption

            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
        VelariText {
            id: count

            objectName: "characters"
            anchors.right: parent.right
            text: Numbers.count(notes.characters) + " Zeichen"
            color: VelariTheme.muted
            font: VelariTypography.captionMetric
        }
    }
}
