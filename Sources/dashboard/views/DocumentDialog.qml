import QtQuick
import VelariUI
import Tavvel

// Asks where a document for other programs is to be written.
VelariFileDialog {
    required property string name // that the file gets if nobody types another

    title: "Sichern"
    acceptLabel: "Sichern"
    fileMode: VelariFileDialog.SaveFile
    defaultSuffix: "json"
    nameFilters: ["JSON (*.json)"]
    currentFolder: UserFolders.documents
    currentFile: UserFolders.documents + "/" + name
}
