import QtQuick
import Tavvel
import VelariUI

// Adds a page of the kind that one chooses to a folder.
VelariPlainButton {
    id: root

    required property NotebookWorkspace notebook
    required property var folder // its id; a null one asks for a new folder first

    objectName: "newPage"
    text: "Neue Seite"
    symbol: iconOnly ? "plus" : "square.and.pencil"
    onClicked: menu.open()

    VelariMenu {
        id: menu

        Repeater {
            model: root.notebook.kinds

            VelariMenuItem {
                required property var modelData

                objectName: modelData.name
                text: modelData.name
                symbol: modelData.symbol
                onTriggered: root.notebook.addPage(root.folder, text)
            }
        }
    }
}
