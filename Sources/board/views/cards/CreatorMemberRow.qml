import QtQuick
import Tavvel
import VelariUI

// A question in the list of its stage.
VelariQuestionButtonStyle {
    id: root

    required property real question // its id
    required property string heading
    required property string spokenHeading
    required property string title // empty where the kind says it all
    required property string kindSymbol
    required property int color // of VelariTheme.inks
    required property string summary
    required property string wholeSummary
    required property bool hasNote
    required property bool hasImage

    readonly property color tint: VelariTheme.inks[color]
    readonly property bool narrow: width < 36 * VelariQuestionType.detailLabel.pixelSize // all of it is for the question

    text: spokenHeading + (title ? ", " + title : "")
    horizontalPadding: VelariInset.field
    verticalPadding: VelariInset.compact
    radius: VelariRadius.well
    Accessible.description: "Frage bearbeiten" + (hasNote ? ". Mit Redaktionsnotiz" : "") + (hasImage ? ". Mit Bild" : "") + ". " + wholeSummary

    background: VelariPlate {
        radius: VelariRadius.well
        color: Qt.alpha(root.tint, root.hovered ? 0.14 : 0.085)
        line: Qt.alpha(root.tint, 0.38)
    }
    contentItem: Item {
        implicitHeight: Math.max(texts.height, 32)

        VelariIcon {
            anchors.verticalCenter: parent.verticalCenter
            width: 20
            symbol: root.kindSymbol
            font: VelariQuestionType.detail
            color: root.tint
        }
        Column {
            id: texts

            anchors.verticalCenter: parent.verticalCenter
            x: 20 + VelariGap.control
            width: (root.narrow ? arrow.x : marks.x) - x - VelariGap.control
            spacing: VelariGap.paired

            Text {
                id: heading

                width: (marks.empty ? arrow.x : marks.x) - texts.x - VelariGap.control
                text: root.heading
                textFormat: Text.PlainText
                color: root.tint
                font: VelariQuestionType.detailLabel
                elide: Text.ElideRight
            }
            Text {
                width: parent.width
                visible: text !== ""
                text: VelariTextWidth.parted(root.title, font, width)
                textFormat: Text.PlainText
                color: VelariTheme.text
                font: VelariQuestionType.body
                wrapMode: Text.Wrap
                maximumLineCount: 2
                elide: Text.ElideRight
            }
        }
        VelariHelp {
            control: marks
            text: (root.hasNote ? "Redaktionsnotiz vorhanden · " : "") + root.wholeSummary
        }
        Row {
            id: marks

            // The kind of the question comes first where there is no room for both.
            readonly property bool counting: !root.narrow || texts.x + heading.implicitWidth + count.implicitWidth + 2 * VelariGap.control
                                             + (note.visible ? note.width + spacing : 0) + (picture.visible ? picture.width + spacing : 0) <= arrow.x
            readonly property bool empty: !counting && !root.hasNote && !root.hasImage // a row of nothing keeps its width
            readonly property bool hovered: pointer.hovered
            readonly property bool pressed: root.pressed

            anchors.right: arrow.left
            anchors.rightMargin: VelariGap.control
            y: root.narrow ? texts.y + (heading.height - height) / 2 : (parent.height - height) / 2
            spacing: VelariGap.control

            HoverHandler {
                id: pointer
            }
            VelariLabel {
                id: note

                anchors.verticalCenter: parent.verticalCenter
                visible: root.hasNote
                text: "Notiz"
                iconOnly: root.narrow
                symbol: "note.text"
                color: VelariTheme.sun
                font: VelariQuestionType.detailLabel
            }
            VelariIcon {
                id: picture

                anchors.verticalCenter: parent.verticalCenter
                visible: root.hasImage
                symbol: "photo"
                font: VelariQuestionType.detail
                color: VelariTheme.orchid
            }
            Text {
                id: count

                anchors.verticalCenter: parent.verticalCenter
                visible: marks.counting
                text: root.summary
                textFormat: Text.PlainText
                color: VelariTheme.muted
                font: VelariQuestionType.captionMetric
            }
        }
        VelariIcon {
            id: arrow

            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            symbol: "chevron.right"
            font: VelariTypography.detail
            color: VelariTheme.muted
        }
    }
}
