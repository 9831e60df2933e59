import QtQuick
import VelariUI
import Tavvel

// How the towers on the web are played and rated.
DashboardPanel {
    id: root

    required property TowerImport towers

    title: "Spiele & Bewertungen"

    component Wide: VelariText {
        width: parent.width
        color: VelariTheme.text
        font: VelariTypography.body
        wrapMode: Text.Wrap
    }

    Wide {
        visible: !root.towers.summarized
        text: root.towers.loaded
              ? "Dieser Import enthält keine Gesamtstatistik. Einzelwerte findest du bei den Server-Towern."
              : "Lokale Entwürfe haben noch keine Spielstatistik. Lade unter Analytics einen Brindor-Export, um "
                + "abgeschlossene Spiele und Bewertungen zu sehen."
        color: VelariTheme.muted
    }
    Wide {
        objectName: "rating"
        visible: root.towers.summarized
        text: root.towers.rating
        color: VelariTheme.sun
        font: VelariTypography.digits(VelariTypography.rating)
    }
    Repeater {
        model: root.towers.summarized ? ["Bewertungen", "Abgeschlossene Spiele", "Tower"] : []

        Item {
            id: line

            required property int index
            required property string modelData

            width: parent.width
            height: number.height

            Accessible.role: Accessible.StaticText
            Accessible.name: modelData + ": " + number.text

            Text {
                text: line.modelData
                color: VelariTheme.muted
                font: VelariTypography.body
            }
            Text {
                id: number

                anchors.right: parent.right
                text: Numbers.count(root.towers.figures[line.index])
                color: VelariTheme.text
                font: VelariTypography.headingMetric
            }
        }
    }
    VelariLabel {
        width: parent.width
        visible: root.towers.mostPlayed !== ""
        text: "Meistgespielt · " + root.towers.mostPlayed
        symbol: "play.circle"

        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }
    VelariLabel {
        id: best

        property alias hovered: hover.hovered

        width: parent.width
        visible: root.towers.bestRated !== ""
        text: "Bestbewertet · " + root.towers.bestRated
        symbol: "star"

        Accessible.role: Accessible.StaticText
        Accessible.name: text

        HoverHandler {
            id: hover
        }
        VelariHelp {
            control: best
            text: "Ab fünf Bewertungen"
        }
    }
}
