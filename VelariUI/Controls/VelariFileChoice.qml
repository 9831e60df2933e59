import QtQuick
import VelariUI

// A dialog for files that is read when it is first shown. The libraries that come with it take a megabyte.
//     VelariFileChoice {
//         id: files
//         options: ({view: root, title: "Bild wählen"})
//         onAccepted: dialog => open(dialog.selectedFile)
//     }
Loader {
    id: root

    property url dialog: Qt.resolvedUrl("VelariFileDialog.qml") // or one that is made from it
    required property var options // its properties, by their names

    signal accepted(var dialog)

    function show(): void {
        if (item)
            Object.assign(item, options)
        else
            setSource(dialog, options)
        item.show()
    }

    Connections {
        target: root.item

        function onAccepted() {
            if (root.item.replaces)
                replacing.open()
            else
                root.accepted(root.item)
        }
    }
    VelariAlert {
        id: replacing

        title: "Vorhandene Datei ersetzen?"
        message: root.item ? "„" + decodeURIComponent(String(root.item.file).replace(/.*\//, "")) + "“ gibt es in diesem Ordner schon." : ""
        confirm: "Ersetzen"
        destructive: true
        onConfirmed: root.accepted(root.item)
        onCancelled: root.show()
    }
}
