import QtQuick
import VelariUI
import Tavvel

// Leads through an update: whether there is one, how far it has come, and when it will be in its place.
VelariSheet {
    id: root

    required property int step // of StudioUpdates
    property string installedVersion
    property string newVersion
    property string problem // why it has failed
    property real progress // of the loading, from 0 to 1

    signal loadWanted()
    signal restartWanted()
    signal dismissed()

    readonly property bool offers: step === StudioUpdates.Found || step === StudioUpdates.Ready // to do the next step
    readonly property string title: {
        switch (step) {
        case StudioUpdates.Checking: return "Updates werden gesucht …"
        case StudioUpdates.Current: return "Tavvel ist auf dem neuesten Stand."
        case StudioUpdates.Found: return "Tavvel " + newVersion + " ist da."
        case StudioUpdates.Loading: return "Tavvel " + newVersion + " wird geladen …"
        case StudioUpdates.Ready: return "Tavvel " + newVersion + " ist bereit."
        case StudioUpdates.Failed: return "Das Update ist nicht gelungen."
        default: return ""
        }
    }
    readonly property string message: {
        switch (step) {
        case StudioUpdates.Current:
        case StudioUpdates.Found: return "Du benutzt Version " + installedVersion + "."
        case StudioUpdates.Ready: return "Die neue Version wird eingesetzt, sobald du Tavvel beendest."
        case StudioUpdates.Failed: return problem
        default: return ""
        }
    }

    implicitWidth: 320 + leftPadding + rightPadding // its texts are as wide as it is, not the other way round
    onClosed: dismissed()

    Column {
        spacing: VelariGap.regular

        VelariNews.text: root.title + (root.message ? " " + root.message : "")
        Accessible.role: Accessible.StaticText
        Accessible.name: root.title + (root.message ? " " + root.message : "")

        Text {
            width: parent.width
            text: root.title
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: VelariTypography.sectionTitle
            wrapMode: Text.Wrap
        }
        Text {
            width: parent.width
            visible: text !== ""
            text: root.message
            textFormat: Text.PlainText
            color: VelariTheme.muted
            font: VelariTypography.body
            wrapMode: Text.Wrap
        }
        VelariSpinner {
            visible: root.step === StudioUpdates.Checking
            text: "Der Server wird gefragt"
        }
        Column {
            width: parent.width
            topPadding: VelariGap.regular
            visible: root.step === StudioUpdates.Loading

            VelariProgressBar {
                width: parent.width
                value: root.progress
            }
        }
        Row {
            x: parent.width - width
            topPadding: VelariGap.regular
            spacing: VelariGap.regular

            VelariActionStyle {
                focus: !root.offers
                text: root.offers ? "Später"
                      : root.step === StudioUpdates.Checking || root.step === StudioUpdates.Loading ? "Abbrechen" : "OK"
                ink: VelariTheme.text
                onClicked: root.close()
            }
            VelariActionStyle {
                focus: root.offers
                visible: root.offers
                text: root.step === StudioUpdates.Found ? "Laden" : "Jetzt neu starten"
                onClicked: root.step === StudioUpdates.Found ? root.loadWanted() : root.restartWanted()
            }
        }
    }
}
