import QtQuick
import Tavvel
import VelariUI

// An activity in the list of a first visit.
VelariPlainButton {
    id: control

    required property firstActivity activity
    property bool chosen: false
    property bool compact: false

    readonly property color color: chosen ? EntryInk.paper : EntryInk.text
    readonly property color mark: chosen ? EntryInk.paper : activity.accent
    readonly property Item symbolItem: icon // from where it flies on

    text: activity.title
    checkable: true
    checked: chosen
    implicitHeight: Math.max(VelariSize.moduleRow, implicitContentHeight + topPadding + bottomPadding)
    horizontalPadding: VelariInset.card
    verticalPadding: VelariInset.field
    radius: VelariTheme.radius
    ringInk: EntryInk.text

    Accessible.ignored: !enabled // as long as nobody can use it

    background: VelariPlate {
        radius: control.radius
        color: control.chosen ? control.activity.accent
                              : Qt.alpha(control.activity.accent, control.down ? 0.16 : control.hovered ? 0.08 : 0)
    }
    contentItem: Item {
        implicitWidth: tile.width + arrow.width + 2 * title.anchors.leftMargin + title.implicitWidth
        implicitHeight: Math.max(tile.height, title.height)

        VelariPlate {
            id: tile

            anchors.verticalCenter: parent.verticalCenter
            width: VelariSize.welcomeButton
            height: width
            radius: VelariTheme.radius
            color: Qt.tint(control.activity.accent, Qt.alpha(EntryInk.paper, control.chosen ? 0.16 : 0.82))

            VelariIcon {
                id: icon

                anchors.centerIn: parent
                symbol: control.activity.symbol
                size: 26
                color: control.mark
            }
        }
        Text {
            id: title

            anchors.left: tile.right
            anchors.leftMargin: control.compact ? VelariGap.compact : VelariGap.panel
            anchors.right: arrow.left
            anchors.rightMargin: anchors.leftMargin
            anchors.verticalCenter: parent.verticalCenter
            text: control.activity.title
            textFormat: Text.PlainText
            color: control.color
            font: VelariTypography.pageTitle
            wrapMode: Text.Wrap
        }
        VelariIcon {
            id: arrow

            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            symbol: control.chosen ? "checkmark.circle.fill" : "arrow.up.right"
            font: VelariTypography.pageTitle
            color: control.mark
        }
    }
}
