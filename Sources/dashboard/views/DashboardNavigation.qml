import QtQuick
import VelariUI
import Tavvel

// The pages of the dashboard, the project to share, and the account.
VelariCenteredBar {
    id: root

    required property LocalAccounts accounts
    required property DashboardActions actions
    required property DashboardPages pages
    required property bool compact
    required property bool narrow
    required property real corner // that is taken at the top right of a wide window

    readonly property DashboardState dashboard: actions.dashboard
    readonly property bool wide: width >= 1200
    readonly property bool iconsOnly: compact || width - corner < 815
    readonly property real room: iconsOnly ? Infinity : width - corner // for what stands beside the names of the pages

    signal pictureWanted()
    signal startWanted()
    signal accountsWanted()

    function share() {
        sharing.open()
    }

    leading: [
        Item {
            implicitWidth: root.narrow ? VelariInset.dashTrailingCompact : VelariSize.dashboardSpacer
            implicitHeight: 1
        },
        Item {
            id: start

            visible: root.narrow && sharing.offered
            implicitWidth: sharing.width
            implicitHeight: sharing.height
        }
    ]
    middle: VelariTabBar {
        objectName: "pages"
        values: root.pages.all
        selected: root.dashboard.page
        iconsOnly: root.iconsOnly
        title: page => root.pages.title(page)
        symbol: page => root.pages.symbol(page)
        onSelect: page => root.actions.pageWanted(page)
    }
    trailing: [
        Item {
            id: end

            visible: !root.narrow && sharing.offered
            implicitWidth: sharing.width
            implicitHeight: sharing.height

            DashboardShareControl { // one for both places: a plan that is being written goes along
                id: sharing

                parent: root.narrow ? start : end
                offered: root.pages.quizTools
                dashboard: root.dashboard
                labelled: !root.iconsOnly && root.room >= 1055
                people: root.wide && root.room >= 1210 ? 3 : root.width > 490 && root.room >= 950 ? 1 : 0
            }
        },
        Item {
            implicitWidth: end.visible ? root.wide ? VelariGap.dashboardWide : VelariGap.dashboardNarrow : 0
            implicitHeight: 1
        },
        VelariPlainButton {
            id: account

            objectName: "profile"
            implicitWidth: VelariSize.infoPrimary
            implicitHeight: VelariSize.infoPrimary
            radius: width / 2
            opacity: enabled ? 1 : 0.45
            text: "Profil"
            help: profile.shown ? "" : text
            onClicked: profile.open()
            background: AccountPicture {
                accounts: root.accounts
                highlighted: profile.shown || account.hovered
            }
            contentItem: Item {}

            VelariPanelLoader {
                id: profile

                DashboardProfile {
                    accounts: root.accounts
                    actions: root.actions
                    onPictureWanted: root.pictureWanted()
                    onStartWanted: root.startWanted()
                    onAccountsWanted: root.accountsWanted()
                }
            }
        },
        Item {
            implicitWidth: root.narrow ? VelariInset.dashTrailingCompact
                         : Math.max(VelariInset.dashTrailing, root.compact ? 0 : root.corner + VelariGap.panel)
            implicitHeight: 1
        }
    ]
}
