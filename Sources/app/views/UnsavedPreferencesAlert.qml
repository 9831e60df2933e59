import QtQuick
import VelariUI
import Tavvel

// Lets who wants to end the studio do so without the plans, lists and settings that can't be written.
Item {
    id: root

    required property AccountPreferences preferences
    required property StudioExit exit

    VelariAlert {
        id: question

        title: "Ohne Sichern beenden?"
        message: root.preferences.problem + " Was du zuletzt an Listen, Notizen, Freigabeplänen und Einstellungen geändert hast, "
                 + "ginge verloren."
        confirm: "Beenden"
        destructive: true
        onConfirmed: {
            root.preferences.abandon()
            root.exit.request()
        }
    }
    Connections {
        target: root.exit

        function onRefused() {
            if (root.preferences.unsaved())
                question.open()
        }
    }
}
