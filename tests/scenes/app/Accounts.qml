import QtQuick
import Samples
import Tavvel
import VelariUI

// The accounts of this computer. archived names one that was put away, taken a name that was asked for once more.
Rectangle {
    id: scene

    property string archived: "Werkstatt"
    property string taken

    color: VelariTheme.base
    Component.onCompleted: {
        const accounts = studio.accounts
        for (const name of ["Anna", "Ben", "Cäcilie von und zu Hohenlohe-Langenburg", archived])
            accounts.create(name)
        accounts.archive(accounts.users[accounts.users.length - 1].id)
        accounts.select(accounts.users[1].id)
        if (taken)
            Qt.callLater(() => manager.finish(accounts.create(taken)))
    }

    SampleStudio {
        id: studio
    }
    AccountManagerView {
        id: manager

        accounts: studio.accounts
        visible: true
    }
}
