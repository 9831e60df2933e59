import QtQuick
import VelariUI

// Our own dialog for files, as it opens where the desktop has none.
Rectangle {
    id: root

    property string kind: "Files" // or "File", "Folder", "NewFile"
    property url folder: "file:///usr/share"
    property var types: ["png", "jpg"]

    color: VelariTheme.base
    Component.onCompleted: openLater.start()

    Timer {
        id: openLater

        interval: 100
        onTriggered: files.show()
    }
    VelariFileChoice {
        id: files

        kind: FileChoice[root.kind]
        title: "Bild wählen"
        folder: root.folder
        types: root.types
        typesName: "Bilder"
        name: "Brindor-Entwurf.json"
    }
}
