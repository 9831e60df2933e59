import QtQuick
import VelariUI

// A substance of the catalogue, to be put on the page.
VelariPlainButton {
    id: control

    required property var substance // as of a SubstanceSearch

    objectName: substance.name
    implicitHeight: Math.max(44, words.height + 2 * VelariInset.small)
    text: substance.name + ", " + substance.formula
    help: "Vorlage laden · " + substance.name

    contentItem: Item {
        VelariIcon {
            id: glyph

            anchors.verticalCenter: parent.verticalCenter
            symbol: control.substance.corners > 0 ? "hexagon" : "point.3.connected.trianglepath.dotted"
            font: VelariTypography.body
            color: VelariTheme.lagoon
        }
        Column {
            id: words

            anchors.verticalCenter: parent.verticalCenter
            x: glyph.width + VelariGap.control
            width: arrow.x - x - VelariGap.compact
            spacing: VelariGap.tight

            Text {
                width: parent.width
                text: control.substance.name
                textFormat: Text.PlainText
                color: VelariTheme.text
                font: VelariTypography.action
                elide: Text.ElideRight
            }
            Text {
                width: parent.width
                text: control.substance.formula
                textFormat: Text.PlainText
                color: VelariTheme.muted
                font: VelariTypography.detail
                elide: Text.ElideRight
            }
        }
        VelariIcon {
            id: arrow

            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            symbol: "arrow.down.left"
            font: VelariTypography.detail
            color: VelariTheme.sky
        }
    }
}
