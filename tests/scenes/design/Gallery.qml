import QtQuick
import VelariUI

// The controls of the design system in all their states: the first thing to look at after a change to it. The states
// come from a real pointer and keyboard, see tests/render/Situations.h.
Rectangle {
    id: root

    readonly property real column: 116 * Math.max(1, Surroundings.textScale)

    color: VelariTheme.base

    component Caption: Text {
        color: VelariTheme.muted
        font: VelariTypography.caption
    }
    // A control as it rests, under the pointer, pressed, reached by keyboard and disabled.
    component States: Row {
        id: row

        property Component control
        property var situations: ["", "hovered", "pressed", "focused", "disabled"]

        Repeater {
            model: row.situations

            Item {
                required property string modelData

                width: root.column
                height: loader.height

                Loader {
                    id: loader

                    property string situation: item && modelData !== "disabled" ? modelData : ""

                    enabled: modelData !== "disabled"
                    sourceComponent: row.control
                }
            }
        }
    }
    component Headings: Row {
        Repeater {
            model: ["Ruhig", "Zeiger", "Gedrückt", "Tastatur", "Gesperrt"]

            Caption {
                required property string modelData

                width: root.column
                text: modelData
            }
        }
    }
    component Buttons: Column {
        spacing: 10

        States { control: VelariActionStyle { text: "Kopieren" } }
        States { control: VelariActionStyle { text: "Löschen"; symbol: "trash"; destructive: true } }
        States { control: VelariPrimaryStyle { text: "Weiter" } }
        States { control: VelariPrimaryStyle { text: "Leeren"; destructive: true } }
    }

    VelariCenteredBar {
        id: bar

        x: 28
        y: 20
        width: parent.width - 56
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

    Column {
        x: 28
        anchors.top: bar.bottom
        anchors.topMargin: 24
        spacing: 10

        Headings {}
        Buttons {}
        States { control: VelariTextField { implicitWidth: root.column - 16; text: "Dresden" } }
        States { control: VelariPicker { values: ["Leicht", "Mittel"]; selected: "Mittel" } }
        States { control: VelariSegments { values: ["A", "B", "C"]; selected: "A" } }
        States { control: VelariTabBar { iconsOnly: true; values: [VelariSymbol.grid, VelariSymbol.list]; selected: VelariSymbol.list; symbol: v => v } }
        States { control: VelariSwitch { checked: true } }
        States { control: VelariCheckBox { text: "Lernen"; checked: true } }
        States { control: VelariCheckBox { text: "Prüfen" } }
        States { control: VelariColorWell { value: VelariTheme.lagoon; text: "Punktraster" } }
        States { control: VelariSlider { implicitWidth: 104; value: 0.5; Accessible.name: "Toleranz" } }
    }

    VelariQuestionPlate {
        anchors.fill: question
        anchors.margins: -20
    }
    VelariQuestionPanel {
        id: question

        anchors.top: bar.bottom
        anchors.topMargin: 44
        anchors.right: parent.right
        anchors.rightMargin: 48
        width: 5 * root.column

        Column {
            spacing: 10
            topPadding: 14

            VelariQuestionHeading {
                width: question.width
                text: "Welche Stadt liegt an der Elbe?"
                tint: VelariTheme.sky
                category: "Wissen"
            }
            VelariQuestionHeading { text: "Ausgewählte Frage"; tint: VelariTheme.apricot; selected: true }
            VelariQuestionHeading { text: "Frage ohne Kategorie"; tint: VelariTheme.lime }
            Headings {}
            Buttons {}
            States { control: VelariQuestionButtonStyle { text: "Antwort" } }
            States { control: VelariCollapseButton { text: "Frage schließen" } }
            States { control: VelariTextField { implicitWidth: root.column - 16; text: "Dresden"; font: VelariQuestionType.body } }
            Row {
                spacing: 20

                VelariSlider { id: slider; value: 40; to: 100; step: 5; Accessible.name: "Toleranz"; onMoved: newValue => value = newValue }
                VelariNumericValue { anchors.verticalCenter: parent.verticalCenter; value: slider.value; text: "Toleranz " + slider.value + " %" }
            }
        }
    }
}
