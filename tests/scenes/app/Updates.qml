import QtQuick
import VelariUI
import Tavvel
import Samples

// The menu of the program itself, and the steps of an update.
Rectangle {
    id: root

    property bool installed: true
    property int step: 0 // of StudioUpdates; 0 shows the menu

    color: VelariTheme.base
    Component.onCompleted: openLater.start()

    Timer {
        id: openLater

        interval: 100
        onTriggered: root.step ? sheet.open() : menu.clicked()
    }
    SampleProgram {
        id: program
    }
    StudioInstallMenu {
        id: menu

        x: 24
        y: 24
        installation: program.installation
        updates: root.installed ? program.installedUpdates : program.updates
    }
    StudioUpdateSheet {
        id: sheet

        step: root.step
        installedVersion: "1.0.0"
        newVersion: "1.1.0"
        problem: "Die Signatur der neuen App konnte nicht bestätigt werden."
        progress: 0.62
    }
}
