import QtQuick
import VelariUI
import Tavvel

// Shows where the user is in the studio, and moves from one screen to the next.
Item {
    id: root

    required property EditorStudio studio

    readonly property int minimumWidth: studio.onDashboard ? 360 : 440

    // A screen stays until it has faded, and is made anew the next time.
    component Screen: Loader {
        property bool shown

        anchors.fill: parent
        active: shown || opacity > 0
        opacity: shown ? 1 : 0
        enabled: shown

        Behavior on opacity {
            VelariAnimation {
                motion: VelariMotion.navigate
            }
        }
    }

    Screen {
        shown: root.studio.onDashboard
        sourceComponent: StudioDashboard {
            studio: root.studio
        }
    }

    VelariAlert {
        title: "Einstieg nicht möglich"
        message: root.studio.visitError
        cancel: ""
        visible: root.studio.visitError !== ""
        onClosed: root.studio.visitError = ""
    }
    VelariEmptyView {
        anchors.centerIn: parent
        visible: root.studio.accounts.locked
        symbol: "lock"
        title: "Lokale Benutzer"
        message: "Das Benutzerverzeichnis fehlt, ist beschädigt oder benötigt eine neuere Version. "
                 + "Bitte das Verzeichnis aus einer Sicherung wiederherstellen oder den Editor aktualisieren."
    }
}
