import QtQuick
import VelariUI
import Tavvel

// What the studio has to tell wherever the user is: that something can't be saved, and news that came by themselves.
Column {
    id: root

    required property StudioApplication application

    readonly property EditorStudio studio: application.studio
    readonly property AccountPreferences preferences: studio.accounts.preferences
    readonly property StudioUpdates updates: application.updates

    spacing: VelariGap.regular

    component Notice: VelariNotice {
        anchors.horizontalCenter: parent.horizontalCenter
    }

    Notice {
        objectName: "projectNotice"
        text: root.studio.project?.failure ?? ""
        dismissal: root.studio.project?.dirty ? "" : "OK" // what isn't saved can't be settled by reading about it
        onDismissed: root.studio.project.failure = ""
    }
    Notice {
        objectName: "apartNotice"
        text: root.studio.project?.notice ?? ""
        symbol: "info.circle"
        ink: VelariTheme.action
        dismissal: "OK"
        onDismissed: root.studio.project.notice = ""
    }
    Notice {
        objectName: "preferencesNotice"
        text: root.preferences.notice
    }
    Notice {
        objectName: "damageNotice"
        text: root.preferences.damaged === "" ? ""
              : "Deine Listen, Notizen und Einstellungen sind nicht mehr lesbar und beginnen neu. Die alte Datei bleibt erhalten: "
                + root.preferences.damaged
        dismissal: "OK"
        onDismissed: root.preferences.forgetDamage()
    }
    Notice {
        objectName: "updateNotice"
        text: root.updates.step === StudioUpdates.Found && !root.updates.shown ? "Tavvel " + root.updates.newVersion + " ist da." : ""
        symbol: "square.and.arrow.down"
        ink: VelariTheme.action
        action: "Ansehen"
        dismissal: "Später"
        onChosen: root.updates.check()
        onDismissed: root.updates.dismiss()
    }
}
