import QtQuick
import Tavvel
import VelariUI

// The title of the open page. A new page begins with it: what is typed takes the place of the name that the page came
// with.
VelariTextField {
    id: root

    required property NotebookWorkspace notebook

    objectName: "title"
    plain: true
    placeholderText: "Seitentitel"
    text: notebook.title
    mostCharacters: notebook.longestTitle
    onTextEdited: notebook.title = text

    Connections {
        target: root.notebook

        function onPageAdded(): void {
            if (root.notebook.drawing || !root.visible)
                return
            root.forceActiveFocus()
            root.selectAll()
        }
    }
}
