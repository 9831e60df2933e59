import QtQuick
import VelariUI

// Inputs, choices, menus and panels, open and closed.
Rectangle {
    id: root

    property string open: "menu" // or "popover", "alert", "picker", "color", "calendar"

    color: VelariTheme.base
    Component.onCompleted: openLater.start()

    Timer {
        id: openLater

        interval: 100
        onTriggered: {
            if (root.open === "picker")
                picker.clicked()
            else if (root.open === "color")
                well.clicked()
            else if (root.open === "calendar")
                moment.children[0].clicked()
            else
                ({ menu: menu, popover: popover, alert: alert })[root.open].open()
        }
    }

    Column {
        x: 32
        y: 32
        width: 360
        spacing: 18

        VelariTextField { width: parent.width; placeholderText: "Module suchen" }
        VelariTextField { width: parent.width; text: "Dresden an der Elbe"; focus: true }
        VelariTextArea { width: parent.width; text: "Die Elbe fließt durch Dresden, Magdeburg und Hamburg in die Nordsee." }
        VelariSegments { values: ["Groß", "Extra groß"]; selected: "Groß" }
        VelariSwitch { width: parent.width; text: "Fragenzahl begrenzen"; checked: true }
        VelariSwitch { width: parent.width; text: "Joker erlauben" }
        VelariSwitch { width: parent.width; text: "Gesperrt"; enabled: false }
        Row {
            spacing: 24

            VelariCheckBox { text: "Lernen"; checked: true }
            VelariCheckBox { text: "Unterrichten" }
            VelariColorWell { id: well; value: VelariTheme.petrol; text: "Punktraster"; onPicked: newValue => value = newValue }
        }
        VelariPicker { id: picker; values: ["Leicht", "Mittel", "Schwer"]; selected: "Mittel"; label: "Schwierigkeit" }
        VelariDateField { id: moment; text: "Termin"; value: new Date(2026, 2, 12, 18, 30); onPicked: newValue => value = newValue }
        VelariProgressBar { width: parent.width; value: 0.6 }
        VelariSpinner { text: "Katalog durchsuchen …" }
        VelariDivider { width: parent.width }
    }
    VelariEmptyView {
        anchors.right: parent.right
        anchors.rightMargin: 60
        y: 420
        symbol: "questionmark.folder"
        title: "Noch keine Projekte"
        message: "Lege dein erstes Quiz an. Es wird auf diesem Computer gesichert."

        VelariPrimaryStyle { text: "Loslegen"; symbol: "plus" }
    }

    Item {
        x: 560
        y: 60
        width: 200

        VelariMenu {
            id: menu

            VelariMenuItem { text: "Etagenziel …"; symbol: "target"; shortcutText: "Strg+E" }
            VelariMenuItem { text: "Farbe …"; symbol: "paintpalette"; highlighted: true }
            VelariMenuItem { text: "Aufteilen"; symbol: "scissors"; enabled: false }
            VelariMenuSeparator {}
            VelariMenuItem { text: "Entfernen"; symbol: "trash"; destructive: true }
        }
        VelariPopover {
            id: popover

            Column {
                spacing: 12

                Text { text: "Theme"; color: VelariTheme.text; font: VelariTypography.heading }
                VelariSwitch { width: 240; text: "Musik" }
                VelariSlider { width: 240; value: 0.3 }
            }
        }
    }
    VelariAlert {
        id: alert

        title: "Skizze entfernen?"
        message: "Die Skizze und alle ihre Striche gehen verloren. Das lässt sich nicht rückgängig machen."
        confirm: "Entfernen"
        destructive: true
    }
}
