import QtQuick
import VelariUI
import Tavvel

// Says that plans, lists and settings of the user can't be written, and lets who wants to end the studio do so without them.
Item {
    id: root

    required property AccountPreferences preferences
    required property StudioExit exit

    VelariAlert {
        id: notice

        title: "Deine letzten Änderungen sind noch nicht gesichert."
        message: root.preferences.problem + " Freigabepläne und Einstellungen bleiben bis zum Beenden erhalten, und "
                 + "Tavvel versucht weiter, sie zu sichern."
        cancel: ""
    }
    VelariAlert {
        id: question

        title: "Ohne Sichern beenden?"
        message: root.preferences.problem + " Freigabepläne und Einstellungen, die du zuletzt geändert hast, gingen verloren."
        confirm: "Beenden"
        destructive: true
        onConfirmed: {
            root.preferences.abandon()
            root.exit.request()
        }
    }
    Connections {
        target: root.preferences

        function onProblemChanged() {
            notice.visible = root.preferences.problem !== ""
        }
    }
    Connections {
        target: root.exit

        function onRefused() {
            if (root.preferences.problem === "")
                return
            notice.close()
            question.open()
        }
    }
}
