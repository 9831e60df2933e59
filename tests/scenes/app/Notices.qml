import QtQuick
import Samples
import Tavvel
import VelariUI

// What the studio tells while somebody works on a board: that nothing can be saved, what was damaged, and a new version.
Rectangle {
    id: scene

    color: VelariTheme.base

    SampleStudio {
        id: studio
    }
    SampleSession {
        id: project
    }
    CreatorBoard {
        anchors.fill: parent
        session: project.session
        music: studio.music
        fromDashboard: true
    }
    Column {
        anchors.horizontalCenter: parent.horizontalCenter
        y: VelariInset.label + VelariSize.infoPrimary + VelariGap.regular
        width: Math.min(parent.width - 2 * VelariInset.panel, VelariSize.noticeWidth * Math.max(1, Surroundings.textScale))
        spacing: VelariGap.regular

        component Notice: VelariNotice {
            anchors.horizontalCenter: parent.horizontalCenter
        }

        Notice {
            text: "Speichern fehlgeschlagen. Auf dem Datenträger ist kein Platz mehr."
        }
        Notice {
            text: "Deine letzten Änderungen sind noch nicht gesichert. Auf dem Datenträger ist kein Platz mehr. Tavvel versucht es weiter."
        }
        Notice {
            text: "Deine Listen, Notizen und Einstellungen sind nicht mehr lesbar und beginnen neu. Die alte Datei bleibt erhalten: "
                  + "~/.config/de.brindor.editor.json.damaged-20270102-120528-086"
            dismissal: "OK"
        }
        Notice {
            text: "Tavvel 1.1 ist da."
            symbol: "square.and.arrow.down"
            ink: VelariTheme.action
            action: "Ansehen"
            dismissal: "Später"
        }
    }
}
