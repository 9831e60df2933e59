import QtQuick
import QtQuick.Dialogs
import QtQuick.Templates as T
import VelariUI

// Lets people choose files in the dialog of their desktop. Where it has none, Qt shows one of its own inside the window,
// which takes the colours of the appearance. That one gives a single file, whatever the `fileMode`. Who chooses one file
// after another finds each time the folder of the last one.
FileDialog {
    id: root

    required property Item view // in whose window it opens

    readonly property url file: UserFolders.file(selectedFile, defaultSuffix) // to be written

    readonly property bool replaces: unasked && UserFolders.exists(file) // and nobody has asked about that yet

    property Item keyboard // what had it before
    property bool unasked
    property T.TextField nameField // of a new file, in Qt's own dialog
    property string newName // offered or typed there

    /// Use this in place of `open`.
    function show(): void {
        parentWindow = view.Window.window // by itself it looks for one too early
        const palette = parentWindow.palette
        palette.window = VelariTheme.base
        palette.light = palette.button = VelariTheme.smoke
        palette.base = palette.alternateBase = VelariTheme.questionField
        palette.windowText = palette.text = palette.buttonText = VelariTheme.text
        palette.placeholderText = VelariTheme.muted
        palette.highlight = VelariTheme.action
        palette.highlightedText = VelariTheme.base
        keyboard = view.Window.activeFocusItem
        if (fileMode !== FileDialog.SaveFile)
            currentFolder = UserFolders.last(title, currentFolder)
        open()
        fit(view.T.Overlay.overlay)
    }

    // Mends what Qt's own dialog does badly.
    function fit(item: Item): void {
        if (item instanceof T.ComboBox)
            fitFilter(item)
        else if (item instanceof ListView && item.objectName === "fileDialogListView")
            fitFiles(item)
        else if (fileMode === FileDialog.SaveFile && item.objectName === "fileNameTextField")
            fitName(item)
        Array.from(item.children).forEach(fit)
    }

    // Where it names the files that it shows, it has no room for larger text, nor for all their endings.
    function fitFilter(box: T.ComboBox): void {
        box.KeyNavigation.backtab = null // it led to one of the files
        box.implicitHeight = Qt.binding(() => box.contentItem.contentHeight + 8)
        box.displayText = Qt.binding(() => box.currentText.replace(/ \(.*/, ""))
    }

    // The Tab key never came back to the files, and Shift+Tab led to another one than the marked one.
    function fitFiles(files: ListView): void {
        const before = files.nextItemInFocusChain(false), after = files.nextItemInFocusChain()
        if (before.KeyNavigation.tab === files)
            return
        before.KeyNavigation.tab = after.KeyNavigation.backtab = files
        files.KeyNavigation.backtab = before // while none is marked
        files.KeyNavigation.tab = after
        after.Accessible.name = after.text || "Übergeordneter Ordner"
        const fitRows = () => { // the new ones are the last; a folder of thousands makes as many at once
            const rows = files.contentItem.children
            for (let i = rows.length - 1; i >= 0 && rows[i].KeyNavigation.backtab !== before; --i) {
                if (!rows[i].fileName)
                    continue
                rows[i].KeyNavigation.backtab = before
                rows[i].KeyNavigation.tab = after
                rows[i].Accessible.name = rows[i].fileName
            }
        }
        files.contentItem.childrenChanged.connect(fitRows)
        fitRows()
    }

    function fitName(field: T.TextField): void {
        if (nameField !== field)
            field.textEdited.connect(() => newName = field.text)
        nameField = field
        newName = decodeURIComponent(selectedFile.toString().replace(/.*\//, ""))
    }

    // A new file lost its name when another folder was opened for it.
    function keepName(): void {
        if (!visible || !newName)
            return
        nameField.clear()
        nameField.insert(0, newName)
        nameField.textEdited()
        nameField.editingFinished()
    }

    function beginWithName(): void {
        unasked = UserFolders.beginWithName(acceptLabel)
    }

    // Qt's own dialog takes a folder that is opened from the topmost one for a computer, and crashes when that folder is
    // then chosen by its name above the files. By way of the topmost one it gets the right address.
    function mendFolder(): void {
        const folder = currentFolder.toString()
        if (!/^file:\/\/[^/]/.test(folder))
            return
        currentFolder = "file:///"
        currentFolder = folder.replace("file://", "file:///")
    }

    onCurrentFolderChanged: {
        Qt.callLater(mendFolder)
        Qt.callLater(keepName)
    }
    onAccepted: UserFolders.remember(title, selectedFile)
    onRejected: {
        if (newName) // and not the folder that was marked last
            selectedFile = currentFolder + "/" + encodeURIComponent(newName)
    }

    onVisibleChanged: {
        if (visible && fileMode === FileDialog.SaveFile)
            Qt.callLater(beginWithName)
        if (visible || !keyboard)
            return
        parentWindow.requestActivate() // newer versions of Qt show their dialog in a window of its own
        keyboard.forceActiveFocus(Qt.PopupFocusReason)
    }
}
