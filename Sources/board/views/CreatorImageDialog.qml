import QtQuick
import Tavvel
import VelariUI

// Lets the author choose pictures for a question.
VelariFileDialog {
    id: root

    property BoardController board

    function choose(board: BoardController, view: Item, several: bool): void {
        root.board = board
        root.view = view
        fileMode = several ? VelariFileDialog.OpenFiles : VelariFileDialog.OpenFile
        currentFolder = UserFolders.pictures
        show()
    }

    view: null
    title: "Bild wählen"
    nameFilters: [UserFolders.pictureFiles]
    onAccepted: board.takeImages(selectedFiles)
    onRejected: board.takeImages([])
}
