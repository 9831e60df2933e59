import QtQuick
import VelariUI

// The controls of the design system in all their states: the first thing to look at after a change to it.
Rectangle {
    id: root

    color: VelariTheme.base

    component Section: Column {
        property alias title: heading.text

        spacing: 14

        Text {
            id: heading

            color: VelariTheme.muted
            font: VelariTypography.captionEmphasis
        }
    }
    component Buttons: VelariActionRow {
        width: 620

        VelariActionStyle { text: "Kopieren"; symbol: "doc.on.doc" }
        VelariActionStyle { text: "Gedrückt"; down: true }
        VelariActionStyle { text: "Löschen"; symbol: "trash"; destructive: true }
        VelariActionStyle { text: "Gesperrt"; enabled: false }
        VelariActionStyle { text: "Notiz"; symbol: "note.text"; ink: VelariTheme.sun; iconOnly: true }
        VelariActionStyle { text: "Tastatur"; Window.onActiveChanged: forceActiveFocus(Qt.TabFocusReason) }
        VelariPrimaryStyle { text: "Loslegen"; symbol: "plus" }
        VelariPrimaryStyle { text: "Gedrückt"; down: true }
        VelariPrimaryStyle { text: "Verwerfen"; destructive: true }
        VelariPrimaryStyle { text: "Gesperrt"; enabled: false }
        VelariCollapseButton { text: "Frage schließen" }
    }

    Column {
        anchors.fill: parent
        anchors.margins: 28
        spacing: 28

        VelariCenteredBar {
            width: parent.width
            leading: VelariTabBar {
                values: [false, true]
                selected: false
                iconsOnly: true
                title: value => value ? "Liste" : "Cover"
                symbol: value => value ? VelariSymbol.list : VelariSymbol.grid
            }
            middle: VelariTabBar {
                readonly property var tabs: ({
                    home: ["Start", VelariSymbol.dashboard],
                    projects: ["Projekte", VelariSymbol.layers],
                    analytics: ["Auswertung", VelariSymbol.analytics],
                    people: ["Gruppen", VelariSymbol.people]
                })

                values: Object.keys(tabs)
                selected: "projects"
                title: value => tabs[value][0]
                symbol: value => tabs[value][1]
            }
            trailing: VelariPlainButton { text: "Fertig"; ink: VelariTheme.action }
        }
        Flow {
            width: parent.width
            spacing: 32

            Section {
                title: "Auf einer Seite"

                Buttons {}
                Row {
                    spacing: 12

                    VelariTextField { text: "Ruhig" }
                    VelariTextField { text: "Gesperrt"; enabled: false }
                    VelariWell { width: 160; focused: true }
                }
                Row {
                    spacing: 20

                    VelariSlider { id: slider; value: 40; to: 100; step: 5; Accessible.name: "Toleranz"; onMoved: newValue => value = newValue }
                    VelariNumericValue { anchors.verticalCenter: parent.verticalCenter; value: slider.value; text: "Toleranz " + slider.value + " %" }
                    VelariSlider { value: 0.7; enabled: false }
                }
            }
            Section {
                title: "In einer Frage"

                Item {
                    width: 660
                    height: panel.height + 40

                    VelariQuestionPlate {
                        anchors.fill: parent
                    }
                    VelariQuestionPanel {
                        id: panel

                        x: 20
                        y: 20
                        width: parent.width - 40

                        Column {
                            spacing: 14
                            topPadding: 14

                            VelariQuestionHeading {
                                width: panel.width
                                text: "Welche Stadt liegt an der Elbe?"
                                tint: VelariTheme.sky
                                category: "Text & Wissen"
                            }
                            VelariQuestionHeading { text: "Ausgewählte Frage"; tint: VelariTheme.apricot; selected: true }
                            VelariQuestionHeading { text: "Frage ohne Kategorie"; tint: VelariTheme.lime }
                            Buttons {}
                            Row {
                                spacing: 12

                                VelariTextField { text: "Dresden"; font: VelariQuestionType.body }
                                VelariWell { width: 160; height: 40; focused: true }
                            }
                        }
                    }
                }
            }
        }
    }
}
