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

            title: "Brindor-Daten laden"
            folder: UserFolders.downloads
            types: ["json"]
            typesName: "JSON-Dateien"
            onChosen: files => root.towers.read(files[0])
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
