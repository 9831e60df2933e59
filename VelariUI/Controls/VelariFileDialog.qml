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
        fitFilter(view.T.Overlay.overlay)
    }

    // Where Qt's own dialog names the files that it shows, it has no room for larger text, nor for all their endings.
    function fitFilter(item: Item): void {
        if (item instanceof T.ComboBox) {
            item.implicitHeight = Qt.binding(() => item.contentItem.contentHeight + 8)
            item.displayText = Qt.binding(() => item.currentText.replace(/ \(.*/, ""))
        }
        Array.from(item.children).forEach(fitFilter)
    }

    function beginWithName(): void {
        unasked = UserFolders.beginWithName(acceptLabel)
    }

    onAccepted: UserFolders.remember(title, selectedFile)

    onVisibleChanged: {
        if (visible && fileMode === FileDialog.SaveFile)
            Qt.callLater(beginWithName)
        if (visible || !keyboard)
            return
        parentWindow.requestActivate() // newer versions of Qt show their dialog in a window of its own
        keyboard.forceActiveFocus(Qt.PopupFocusReason)
    }
}
