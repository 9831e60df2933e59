import QtQuick
import Tavvel
import VelariUI

// Takes elements out of the periodic table, which players put back.
QuizEditor {
    id: root

    readonly property bool wide: width >= 710

    function choose(large: bool): void {
        if (large || missing.fitsSmall)
            missing.setLarge(large)
        else
            confirm.open()
    }

    QuizElementsController {
        id: missing

        question: root.question
    }
    QuizModePicker {
        width: parent.width
        first: "Klein · 18"
        second: "Groß · 118"
        selection: missing.large
        onPicked: second => root.choose(second)
    }
    VelariText {
        width: parent.width
        text: missing.large ? "Alle Perioden mit Lanthanoiden (*) und Actinoiden (**)" : "Die ersten drei Perioden · Wasserstoff bis Argon"
        color: VelariTheme.muted
        font: VelariQuestionType.caption
        wrapMode: Text.Wrap
    }
    ElementTable {
        width: parent.width
        visible: !missing.large || root.wide
        large: visible && missing.large
        marked: missing.selected
        onChosen: element => missing.toggle(element)
    }
    VelariActionStyle {
        objectName: "openTable"
        visible: missing.large && !root.wide
        text: "Periodensystem öffnen"
        symbol: "arrow.up.left.and.arrow.down.right"
        onClicked: sheet.active = true

        Loader {
            id: sheet

            active: false
            sourceComponent: VelariSheet {
                id: panel

                width: Math.min(800, parent.width - 2 * margins)
                Component.onCompleted: open()
                onClosed: sheet.active = false

                Column {
                    spacing: VelariGap.group
                    Velari.questionSurface: true

                    Item {
                        width: parent.width
                        height: done.height

                        Text {
                            anchors.verticalCenter: parent.verticalCenter
                            text: "Periodensystem"
                            color: VelariTheme.text
                            font: VelariQuestionType.heading
                        }
                        VelariActionStyle {
                            id: done

                            anchors.right: parent.right
                            text: "Fertig"
                            onClicked: panel.close()
                        }
                    }
                    ElementTable {
                        width: parent.width
                        large: true
                        marked: missing.selected
                        onChosen: element => missing.toggle(element)
                    }
                    ElementSelection {
                        width: parent.width
                        puzzle: missing
                    }
                }
            }
        }
    }
    ElementSelection {
        width: parent.width
        puzzle: missing
    }
    TrialButton {
        question: root.question
    }

    VelariAlert {
        id: confirm

        title: "Markierungen außerhalb der ersten drei Perioden entfernen?"
        confirm: "Entfernen und wechseln"
        destructive: true
        onConfirmed: missing.setLarge(false)
    }
}
