import QtQuick
import VelariUI

// Asks where a document for other programs is to be written.
VelariFileDialog {
    required property string name // that the file gets if nobody types another

    title: "Sichern"
    fileMode: VelariFileDialog.SaveFile
    defaultSuffix: "json"
    nameFilters: ["JSON (*.json)"]
    currentFile: currentFolder + "/" + name
}
