import QtQuick
import Tavvel
import VelariUI

// A button on the paper of the entry, in the colour of an activity: filled with it, or only tinted.
VelariPlainButton {
    id: root

    property color accent: EntryInk.action
    property bool filled: false

    implicitHeight: Math.max(VelariSize.welcomeButton, implicitContentHeight + topPadding + bottomPadding)
    horizontalPadding: VelariInset.content
    radius: height / 2
    ink: filled ? EntryInk.paper : accent
    ringInk: EntryInk.text
    font: VelariTypography.pageTitle
    opacity: enabled ? 1 : 0.45

    background: PaperTint {
        radius: root.radius
        accent: root.accent
        control: root

        VelariPlate {
            anchors.fill: parent
            visible: root.filled
            radius: root.radius
            color: root.down ? Qt.darker(root.accent, 1.2) : root.hovered ? Qt.lighter(root.accent, 1.15) : root.accent
        }
    }
}
