import QtQuick
import VelariUI
import Tavvel

// Takes over what the web service has written about towers, and forgets it again.
VelariActionRow {
    id: root

    required property DashboardState dashboard

    readonly property TowerImport towers: TowerImports.of(dashboard)

    VelariActionStyle {
        objectName: "import"
        text: "Brindor-Daten laden …"
        symbol: "square.and.arrow.down"
        onClicked: files.show()

        VelariFileChoice {
            id: files

            options: ({view: root, title: "Brindor-Daten laden", currentFolder: UserFolders.downloads,
                       nameFilters: ["JSON (*.json *.JSON)"]})
            onAccepted: dialog => root.towers.read(dialog.selectedFile)
        }
    }
    VelariText {
        width: Math.min(VelariTextWidth.of(text, font), root.width)
        text: "Creator-Workspace · JSON · Nur für diese Sitzung"
        color: VelariTheme.muted
        font: VelariTypography.detail
        wrapMode: Text.Wrap
    }
    VelariActionStyle {
        objectName: "forget"
        visible: root.towers.loaded
        text: "Import entfernen"
        destructive: true
        onClicked: root.towers.remove()
    }
}
