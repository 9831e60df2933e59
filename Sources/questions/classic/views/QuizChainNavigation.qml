import QtQuick
import Tavvel
import VelariUI

// Leads through the estimates of a chain, adds some and takes some away.
Item {
    id: root

    required property QuizEstimateRows steps

    signal added // an estimate, which is to be written now

    readonly property bool narrow: walk.width + change.width + VelariGap.compact > width // one below the other

    implicitHeight: narrow ? change.y + change.height : previous.height

    Row {
        id: walk

        spacing: VelariGap.compact

        VelariActionStyle {
            id: previous

            text: "Vorherige Schätzfrage"
            symbol: "chevron.left"
            iconOnly: true
            enabled: root.steps.place > 0
            onClicked: root.steps.select(root.steps.place - 1)
        }
        QuizMenu {
            objectName: "step"
            enabled: root.steps.count > 0
            label: "Schätzfragen"
            values: Array.from({ length: root.steps.count }, (_, i) => i)
            selected: root.steps.place
            text: "Schätzfrage " + (root.steps.place + 1) + " von " + root.steps.count
            title: i => (i + 1) + " · " + (root.steps.at(i)?.prompt || "Neue Schätzfrage")
            onSelect: i => root.steps.select(i)
        }
        VelariActionStyle {
            text: "Nächste Schätzfrage"
            symbol: "chevron.right"
            iconOnly: true
            enabled: root.steps.place + 1 < root.steps.count
            onClicked: root.steps.select(root.steps.place + 1)
        }
    }
    Row {
        id: change

        anchors.right: parent.right
        y: root.narrow ? walk.height + VelariGap.compact : 0
        spacing: VelariGap.compact

        VelariActionStyle {
            objectName: "addStep"
            text: "Schätzfrage ergänzen"
            help: "Schätzfrage ergänzen (maximal 10)"
            symbol: "plus"
            iconOnly: true
            enabled: root.steps.count < 10
            onClicked: {
                root.steps.add()
                root.added()
            }
        }
        VelariActionStyle {
            text: "Schätzfrage entfernen"
            help: "Aktuelle Schätzfrage entfernen"
            symbol: "minus.circle"
            iconOnly: true
            destructive: true
            enabled: root.steps.count > 1
            onClicked: root.steps.removeSelected()
        }
    }
}
