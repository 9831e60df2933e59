import QtQuick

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
            root.accepted(root.item)
        }
    }
}
