import QtQuick
import VelariUI
import Tavvel

// The picture of the account in use, or else its initials.
Item {
    id: root

    required property LocalAccounts accounts
    property real size: 44 // across
    property alias highlighted: rim.highlighted

    readonly property DashboardState dashboard: accounts.dashboard

    implicitWidth: size
    implicitHeight: size

    VelariPlate {
        anchors.fill: parent
        radius: width / 2
        color: VelariTheme.base
        topColor: VelariTheme.petrol
    }
    Text {
        anchors.centerIn: parent
        text: root.accounts.initials
        textFormat: Text.PlainText
        color: VelariTheme.accent
        font: VelariTypography.profileInitials(root.size)
    }
    VelariIcon {
        anchors.centerIn: parent
        visible: root.accounts.initials === ""
        symbol: "person"
        size: root.size * 0.42
        color: VelariTheme.accent
    }
    VelariClip {
        id: frame

        anchors.fill: parent
        visible: root.dashboard.hasAvatar
        radius: Infinity
        cuts: !picture.rounded

        QuestionPicture {
            id: picture

            anchors.fill: parent
            covers: true
            radius: frame.radius
            picture: root.dashboard.avatar
        }
    }
    VelariGlassRim {
        id: rim

        anchors.fill: parent
        radius: Infinity
    }
}
