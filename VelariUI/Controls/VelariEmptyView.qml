import QtQuick
import VelariUI

// Stands where there is nothing to show, and says why or what to do about it.
Column {
    id: root

    property string symbol // as in VelariIcon
    property string title // what is missing
    property string message // why, or what to do about it
    default property alias actions: row.data // buttons below the message

    width: 360
    spacing: VelariGap.regular

    VelariIcon {
        anchors.horizontalCenter: parent.horizontalCenter
        visible: root.symbol !== ""
        symbol: root.symbol
        size: 40
        color: VelariTheme.muted
    }
    Text {
        width: parent.width
        text: root.title
        textFormat: Text.PlainText
        color: VelariTheme.text
        font: VelariTypography.pageTitle
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
        Accessible.role: Accessible.Heading
        Accessible.name: text
    }
    VelariText {
        width: parent.width
        visible: root.message !== ""
        text: root.message
        color: VelariTheme.muted
        font: VelariTypography.body
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
    }
    Row {
        id: row

        anchors.horizontalCenter: parent.horizontalCenter
        topPadding: VelariGap.regular
        spacing: VelariGap.group
    }
}
