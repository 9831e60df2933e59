import QtQuick
import VelariUI
import Tavvel

// Who uses the studio now, and the way to the others.
VelariPopover {
    id: root

    required property LocalAccounts accounts
    required property DashboardActions actions

    signal pictureWanted()
    signal accountsWanted()

    padding: VelariInset.page

    contentItem: Column {
        width: 279
        spacing: VelariGap.panel

        Row {
            spacing: VelariGap.block

            AccountPicture {
                accounts: root.accounts
                size: 56
            }
            Column {
                anchors.verticalCenter: parent.verticalCenter
                spacing: VelariGap.compact

                VelariActionStyle {
                    objectName: "avatar"
                    focus: true
                    text: "Profilbild wählen …"
                    symbol: "photo"
                    onClicked: root.pictureWanted()
                }
                VelariActionStyle {
                    objectName: "removeAvatar"
                    visible: root.actions.dashboard.hasAvatar
                    text: "Entfernen"
                    destructive: true
                    onClicked: root.actions.removeAvatar()
                }
            }
        }
        Text {
            width: parent.width
            text: root.accounts.name
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: VelariTypography.heading
            wrapMode: Text.Wrap
        }
        VelariActionStyle {
            objectName: "accounts"
            text: "Benutzer verwalten …"
            symbol: "person.2"
            enabled: !root.actions.dashboard.loading
            onClicked: {
                root.close()
                root.accountsWanted()
            }
        }
    }
}
