import QtQuick
import QtQuick.Layouts
import Tavvel
import VelariUI

// The answers to one of the questions that follow an activity, as large cards.
Column {
    id: root

    required property firstStep step
    required property color accent
    property bool compact: false
    property bool narrow: false
    property real progress: 1 // of its arrival: the cards come one after another

    readonly property int count: step.options.length
    readonly property int columns: compact ? 1 : count === 4 ? 2 : count

    signal picked(int route)

    // What the keyboard begins with.
    function first(): Item {
        return cards.itemAt(step.options.findIndex(option => option.route === step.focus))
    }

    spacing: VelariGap.panel

    GridLayout {
        width: parent.width
        columns: root.columns
        columnSpacing: VelariGap.panel
        rowSpacing: VelariGap.panel

        Repeater {
            id: cards

            model: root.step.options

            FirstStepCard {
                required property firstRoute modelData
                required property int index

                Layout.fillWidth: true
                Layout.fillHeight: true
                Layout.preferredWidth: 1 // all are as wide as each other
                answer: modelData
                accent: root.accent
                compact: root.compact
                stacked: !root.compact && root.count === 3
                centered: stacked || root.step.task.title !== ""
                arrow: !root.narrow
                arrival: StudioMotion.progress(root.progress, 0.09 * index, 0.7)
                onClicked: root.picked(modelData.route)
            }
        }
    }
    PaperButton {
        objectName: root.step.task.name
        anchors.horizontalCenter: parent.horizontalCenter
        visible: root.step.task.title !== ""
        text: "Lernaufgabe erstellen"
        symbol: root.step.task.symbol
        accent: root.accent
        opacity: StudioMotion.progress(root.progress, 0.27, 0.7)
        onClicked: root.picked(root.step.task.route)
    }
}
