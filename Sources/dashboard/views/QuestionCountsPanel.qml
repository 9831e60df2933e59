import QtQuick
import VelariUI
import Tavvel

// How many questions there are, by mode.
DashboardPanel {
    id: root

    property alias dashboard: counts.dashboard

    readonly property bool empty: projects.count === 0

    title: "Fragen nach Modus"

    QuestionCounts {
        id: counts
    }
    DashboardProjects {
        id: projects

        dashboard: root.dashboard
    }

    component Line: Item {
        property alias title: label.text
        property alias symbol: label.symbol
        property alias color: label.color
        property alias number: number.text
        property alias font: number.font

        width: parent.width
        height: Math.max(label.height, number.height)

        VelariLabel {
            id: label

            width: parent.width - number.width - VelariGap.regular
        }
        Text {
            id: number

            anchors.right: parent.right
            color: VelariTheme.text
            font: VelariTypography.numericInput
        }
    }

    VelariText {
        width: parent.width
        visible: root.empty
        text: "Speichere dein erstes Projekt, um seine Fragen hier zu sehen."
        color: VelariTheme.muted
        font: VelariTypography.body
        wrapMode: Text.Wrap
    }
    Repeater {
        model: root.empty ? [] : StudioModes.all

        Column {
            id: mode

            required property int index
            required property var modelData // a StudioModeEntry

            readonly property int count: counts.modes[index] ?? 0

            width: parent.width
            spacing: VelariGap.label

            Accessible.role: Accessible.StaticText
            Accessible.name: modelData.name + ": " + Numbers.count(count)

            Line {
                title: mode.modelData.name
                symbol: mode.modelData.symbol
                color: VelariTheme.inks[mode.modelData.color]
                number: Numbers.count(mode.count)
            }
            VelariPlate {
                width: parent.width
                height: VelariSize.metricBar
                radius: height / 2
                color: Qt.alpha(VelariTheme.text, VelariAlpha.progressTrack)

                VelariPlate {
                    width: parent.width * mode.count / Math.max(1, counts.total)
                    height: parent.height
                    radius: height / 2
                    color: VelariTheme.inks[mode.modelData.color]
                }
            }
        }
    }
    VelariDivider {
        width: parent.width
        visible: !root.empty
    }
    Line {
        visible: !root.empty
        title: "Gesamt"
        color: VelariTheme.muted
        number: Numbers.count(counts.total)
        font: VelariTypography.headingMetric
    }
}
