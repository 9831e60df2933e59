import QtQuick
import Tavvel
import VelariUI

// An answer to one of the first questions.
VelariPlainButton {
    id: root

    required property firstRoute answer
    required property color accent
    property bool compact: false
    property bool stacked: false // the title stands below the emblem
    property bool centered: false
    property bool arrow: true
    property real arrival: 1 // from 0, not there yet

    readonly property real emblem: compact ? 44 : stacked ? 84 : 68

    objectName: answer.name
    text: answer.title
    implicitHeight: Math.max(compact ? VelariSize.moduleRow : 130, implicitContentHeight + topPadding + bottomPadding)
    padding: compact ? VelariInset.field : VelariInset.content
    verticalPadding: padding
    radius: VelariTheme.radius
    ringInk: EntryInk.text
    font: compact || width < 345 && !stacked ? VelariTypography.pageTitle : VelariTypography.questionLargeHeading
    opacity: arrival
    transform: Translate {
        y: (1 - root.arrival) * 6
    }

    background: PaperTint {
        accent: root.accent
        control: root
    }
    contentItem: Item {
        implicitWidth: 10
        implicitHeight: root.stacked ? title.y + title.height + (mark.visible ? VelariGap.panel + mark.height : 0)
                                        : Math.max(tiles.height, title.height)

        Item {
            id: tiles

            x: root.stacked ? (parent.width - width) / 2 : 0
            y: root.stacked ? 0 : (parent.height - height) / 2
            width: root.emblem + 2 * VelariInset.compact
            height: width

            Rectangle {
                x: 0
                y: VelariInset.compact
                width: root.emblem
                height: width
                radius: VelariTheme.radius
                rotation: -13
                antialiasing: true
                color: Qt.tint(root.accent, Qt.alpha(EntryInk.paper, 0.39))
            }
            Rectangle {
                anchors.centerIn: parent
                width: root.emblem
                height: width
                radius: VelariTheme.radius
                rotation: 4
                antialiasing: true
                gradient: Gradient {
                    GradientStop {
                        position: 0
                        color: Qt.lighter(root.accent, 1.18)
                    }
                    GradientStop {
                        position: 1
                        color: root.accent
                    }
                }
            }
            VelariIcon {
                anchors.centerIn: parent
                width: 2 * Math.round(root.emblem * 0.255)
                height: width
                symbol: root.answer.symbol
                color: EntryInk.paper
            }
        }
        Text {
            id: title

            x: root.stacked ? 0 : tiles.width + VelariGap.control
            y: root.stacked ? tiles.height + VelariGap.panel : (parent.height - height) / 2
            width: parent.width - x - (mark.visible && !root.stacked ? mark.width + VelariGap.control : 0)
            text: root.answer.title
            textFormat: Text.PlainText
            color: EntryInk.text
            font: root.font
            horizontalAlignment: root.centered ? Text.AlignHCenter : Text.AlignLeft
            wrapMode: Text.Wrap
        }
        VelariIcon {
            id: mark

            x: root.stacked ? (parent.width - width) / 2 : parent.width - width
            y: root.stacked ? parent.height - height : (parent.height - height) / 2
            visible: root.arrow
            symbol: root.answer.name === "other" ? "arrow.up.left.and.arrow.down.right" : "arrow.right"
            font: VelariTypography.pageTitle
            color: root.accent
        }
    }
}
