import QtQuick
import VelariUI

// Lets people choose files: in the dialog of their desktop, or in a panel of ours where it has none.
//     VelariFileChoice {
//         id: files
//         title: "Bild wählen"
//         folder: UserFolders.pictures
//         typesName: "Bilder"; types: ["png", "jpg"]
//         onChosen: files => open(files[0])
//     }
Item {
    id: root

    property alias kind: choice.kind // FileChoice.File, Files, Folder or NewFile
    property alias title: choice.title // what is chosen; those of one title begin in the folder of the last
    property alias folder: choice.folder // where the first begins
    property alias types: choice.types // endings of the files on offer; a new one gets the first
    property alias typesName: choice.typesName // what people call such files
    property alias name: choice.name // that a new file gets if nobody types another

    signal chosen(var files) // their addresses
    signal cancelled()

    function show(): void {
        choice.ask(root)
    }

    FileChoice {
        id: choice

        onChosen: files => root.chosen(files)
        onCancelled: root.cancelled()
        onPanelWanted: {
            if (!panel.item)
                panel.setSource("VelariFilePanel.qml", {choice: choice})
            panel.item.open()
        }
        onReplacing: name => {
            replacing.name = name
            replacing.open()
        }
    }
    Loader { // few desktops need it
        id: panel
    }
    VelariAlert {
        id: replacing

        property string name

        title: "Vorhandene Datei ersetzen?"
        message: "„" + name + "“ gibt es in diesem Ordner schon."
        confirm: "Ersetzen"
        destructive: true
        onConfirmed: choice.replace()
        onCancelled: choice.ask(root)
    }
}
