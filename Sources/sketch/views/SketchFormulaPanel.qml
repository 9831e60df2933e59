import QtQuick
import Tavvel
import VelariUI

// Leads from handwriting to a formula that stands on the page: mark it, have it read, look it over.
FocusScope {
    id: root

    required property SketchWorkspace workspace

    readonly property FormulaSession session: workspace.formula
    readonly property bool selecting: session.phase === FormulaSession.Selecting
    readonly property bool reading: session.phase === FormulaSession.Reading

    implicitWidth: Math.round(258 * Math.max(1, Surroundings.textScale)) + 2 * VelariInset.card
    implicitHeight: column.height + 2 * VelariInset.card

    component Note: VelariText {
        width: column.width
        color: VelariTheme.text
        font: VelariTypography.body
        wrapMode: Text.Wrap
    }

    VelariPopupSurface {
        anchors.fill: parent
    }
    MouseArea { // what lies below isn't meant
        anchors.fill: parent
    }
    Column {
        id: column

        x: VelariInset.card
        y: VelariInset.card
        width: root.width - 2 * VelariInset.card
        spacing: VelariGap.control

        Item {
            width: parent.width
            height: Math.max(heading.height, close.height)

            VelariLabel {
                id: heading

                anchors.verticalCenter: parent.verticalCenter
                width: parent.width - close.width
                text: "Formel prüfen"
                symbol: "function"
                color: VelariTheme.sky
                font: VelariTypography.heading
            }
            VelariPlainButton {
                id: close

                objectName: "closeFormula"
                anchors.right: parent.right
                text: "Schließen"
                symbol: "xmark"
                iconOnly: true
                onClicked: root.session.reset()
            }
        }

        VelariSpinner {
            visible: root.reading
            text: "Handschrift erkennen"
        }

        Note {
            visible: root.selecting && !root.session.selected
            text: "Ziehe einen Rahmen um die Formel."
        }
        VelariActionStyle {
            objectName: "all"
            visible: root.selecting && !root.session.selected
            text: "Alle Striche auswählen"
            enabled: root.workspace.written
            onClicked: root.workspace.selectAllStrokes()
        }
        VelariActionStyle {
            objectName: "recognize"
            visible: root.selecting && root.session.selected
            text: "Erkennen"
            symbol: "text.viewfinder"
            onClicked: root.workspace.recognize()
        }
        VelariActionStyle {
            objectName: "afterPause"
            visible: root.selecting
            text: "Nach Schreibpause erkennen"
            symbol: "pencil.and.scribble"
            help: "Erkennt neu geschriebene Striche dieser Formel."
            onClicked: root.workspace.recognizeAfterPause()
        }
        VelariActionStyle {
            objectName: "type"
            visible: root.selecting
            text: "Formel eintippen"
            onClicked: {
                root.session.write()
                field.forceActiveFocus()
            }
        }

        Column {
            width: parent.width
            spacing: VelariGap.control
            visible: !root.selecting && !root.reading

            Note {
                objectName: "formulaMessage"
                visible: text !== ""
                text: root.session.message
                color: VelariTheme.warning
                onTextChanged: text => Surroundings.announce(text)
            }
            VelariLabel {
                width: parent.width
                visible: root.session.uncertain && root.session.text.includes("?")
                text: "Ersetze die Fragezeichen."
                symbol: "questionmark.circle"
                color: VelariTheme.apricot

                Accessible.role: Accessible.StaticText
                Accessible.name: text
            }
            VelariTextField {
                id: field

                objectName: "formula"
                width: parent.width
                text: root.session.text
                placeholderText: "Formel, z. B. x² + 1"
                font: VelariTypography.heading
                enabled: !root.session.busy
                onTextEdited: root.session.text = text
                onAccepted: {
                    if (root.session.usable)
                        root.workspace.insertFormula()
                }

                Accessible.name: "Formel korrigieren"
            }
            Item {
                width: parent.width
                height: insert.height

                VelariActionStyle {
                    objectName: "help"
                    text: root.session.expanded ? "Weniger" : "Mathehilfe"
                    symbol: "lightbulb"
                    onClicked: root.session.expanded = !root.session.expanded
                }
                VelariActionStyle {
                    id: insert

                    objectName: "insert"
                    anchors.right: parent.right
                    text: "Übernehmen"
                    enabled: root.session.usable
                    onClicked: root.workspace.insertFormula()
                }
            }
            Column {
                width: parent.width
                spacing: VelariGap.control
                visible: root.session.expanded

                VelariDivider {
                    width: parent.width
                }
                Note {
                    text: "Schreibe Potenzen mit ^ und Brüche mit /, etwa (x+1)^2 oder (a+b)/2."
                }
                Note {
                    visible: root.session.text.includes("(") && (root.session.text.includes("²") || root.session.text.includes("^2"))
                    text: "Was wird quadriert? Achte darauf, welche Terme in der Klammer stehen."
                }
                VelariActionStyle {
                    objectName: "graph"
                    text: "Graph zeichnen"
                    symbol: "chart.xyaxis.line"
                    enabled: root.session.usable
                    onClicked: root.workspace.insertGraph()
                }
            }
            VelariActionStyle {
                objectName: "again"
                text: "Neu markieren"
                onClicked: root.session.select()
            }
        }
    }
}
