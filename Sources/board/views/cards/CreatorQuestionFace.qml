import QtQuick
import Tavvel
import VelariUI

// What the closed card of a single question says.
VelariIconGroup {
    id: root

    required property CreatorCard card

    readonly property real inset: VelariInset.compact + VelariInset.field
    readonly property real previewHeight: VelariSize.previewHeight
    readonly property real headingHeight: height - previewHeight - VelariInset.compact

    // As in VelariQuestionHeading, which does more than a card needs that stands here in hundreds.
    VelariIcon {
        id: marker

        x: root.inset
        anchors.verticalCenter: title.verticalCenter
        symbol: root.card.selected ? "checkmark.circle.fill" : "circle.fill"
        size: root.card.selected ? 16 : 9
        color: root.card.selected ? VelariTheme.action : root.card.tint
    }
    Text {
        id: title

        x: marker.x + marker.width + VelariGap.control
        y: Math.round((root.headingHeight - height) / 2) + 1
        width: (icon.opacity > 0 ? icon.x - VelariGap.regular : parent.width - root.inset) - x
        text: root.card.title
        textFormat: Text.PlainText
        color: root.card.tint
        font: VelariTypography.questionCompact
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: Math.ceil(font.pixelSize * 0.7)
        verticalAlignment: Text.AlignVCenter
        elide: Text.ElideRight
    }
    VelariIcon {
        id: icon

        x: parent.width - root.inset - width
        anchors.verticalCenter: title.verticalCenter
        opacity: title.implicitWidth < x - title.x ? 1 : 0 // large type needs its room for the title
        symbol: root.card.symbol
        font: VelariTypography.questionCompact
        color: root.card.tint
    }
    Rectangle {
        x: VelariInset.compact
        y: root.headingHeight
        width: parent.width - 2 * x
        height: VelariStroke.subtle
        color: Qt.alpha(VelariTheme.text, 0.13)
    }
    Text {
        x: root.inset
        y: root.headingHeight
        width: parent.width - 2 * x
        height: root.previewHeight
        text: VelariTextWidth.parted(root.card.preview, font, width)
        textFormat: Text.PlainText
        color: VelariTheme.muted
        font: VelariTypography.questionPreview
        verticalAlignment: Text.AlignVCenter
        wrapMode: Text.Wrap
        maximumLineCount: 2
        elide: Text.ElideRight
    }
}
