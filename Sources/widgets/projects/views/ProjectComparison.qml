import QtQuick
import Tavvel
import VelariUI

// The largest projects, as bars.
Column {
    id: root

    required property DashboardActions actions
    required property int all // how many projects there are

    spacing: VelariGap.group

    VelariSegments {
        id: measure

        objectName: "measure"
        width: Math.min(implicitWidth, parent.width)
        values: [false, true]
        selected: ranking.byStages
        title: stages => stages ? "Gruppen" : "Fragen"
        onSelect: stages => ranking.byStages = stages
    }
    VelariText {
        width: parent.width
        visible: ranking.byStages
        text: "Gezählt werden Etagen und Checkpoints mit Fragen."
        color: VelariTheme.muted
        font: VelariTypography.caption
        wrapMode: Text.Wrap
    }
    Repeater {
        model: ProjectRanking {
            id: ranking

            dashboard: root.actions.dashboard
        }

        VelariPlainButton {
            id: bar

            required property rankedProject ranked

            readonly property var mode: StudioModes.all.find(mode => mode.name === ranked.project.modeName)

            objectName: "compare " + ranked.project.title
            width: root.width
            padding: 0
            text: ranked.project.title + ": " + Numbers.count(ranked.amount)
            help: ranked.project.title + " öffnen · " + ranked.project.detail
            onClicked: root.actions.projectWanted(ranked.project.id)

            contentItem: Column {
                spacing: VelariGap.compact

                Item {
                    width: parent.width
                    height: Math.max(title.height, amount.height)

                    VelariLabel {
                        id: title

                        width: parent.width - amount.width - VelariGap.caption
                        text: bar.ranked.project.title
                        symbol: bar.mode?.symbol ?? ""
                        symbolColor: VelariTheme.inks[bar.mode?.color ?? 0]
                        elide: Text.ElideMiddle // the end tells one version from the other
                    }
                    Text {
                        id: amount

                        anchors.right: parent.right
                        text: Numbers.count(bar.ranked.amount)
                        color: VelariTheme.text
                        font: VelariTypography.headingMetric
                    }
                }
                VelariProgressBar {
                    width: parent.width
                    value: bar.ranked.part
                    ink: VelariTheme.inks[bar.mode?.color ?? 0]
                    Accessible.ignored: true
                }
            }
        }
    }
    AllProjects {
        visible: root.all > 5
        actions: root.actions
    }
}
