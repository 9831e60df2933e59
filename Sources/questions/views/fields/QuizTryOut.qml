import QtQuick
import VelariUI

// Lets an author play below its fields what was written there. It begins anew when it is opened, and when `key` changes:
//     QuizTryOut { width: parent.width; title: "Zahl ausprobieren"; problem: readiness.problem; QuizScalePreview { … } }
Item {
    id: root

    required property string title
    property string problem // keeps it from being played, and is shown as help then
    property string help: title
    property string key
    default property Component game

    readonly property string hint: problem || help
    readonly property bool hovered: hover.hovered && !section.expanded
    property int openings: 0

    implicitHeight: section.height

    HoverHandler {
        id: hover
    }
    VelariHelp {
        control: root
        text: root.hint
    }
    QuizDisclosure {
        id: section

        objectName: "tryOut"
        width: parent.width
        enabled: root.problem === ""
        opacity: enabled ? 1 : 0.45
        text: root.title
        hint: root.hint
        onExpandedChanged: {
            if (expanded)
                ++root.openings
        }

        Column {
            width: parent.width
            topPadding: VelariGap.row

            Repeater {
                model: root.openings > 0 && root.problem === "" ? [root.openings + root.key] : []

                Loader {
                    width: parent.width
                    sourceComponent: root.game
                }
            }
        }
    }
}
