import QtQuick
import VelariUI

// Leads to a page on the web. An address that isn't one, as documents of strangers may have, is a text like any other.
VelariQuestionButtonStyle {
    id: root

    property string address

    readonly property bool leads: /^https:\/\/[^\/]/i.test(address)

    implicitHeight: label.implicitHeight + 2 * VelariGap.compact
    padding: 0
    enabled: leads
    keepsLabelVisible: true
    font: VelariQuestionType.caption
    onClicked: Qt.openUrlExternally(address)

    Accessible.role: leads ? Accessible.Link : Accessible.StaticText

    contentItem: Text {
        id: label

        text: root.leads ? root.text + " ↗" : root.text
        textFormat: Text.PlainText
        color: root.leads ? VelariTheme.action : VelariTheme.muted
        font: root.font
        verticalAlignment: Text.AlignVCenter
        wrapMode: Text.Wrap
        maximumLineCount: 2
        elide: Text.ElideRight
    }
    background: null
}
