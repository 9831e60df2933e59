import QtQuick
import VelariUI

// Lets an author play below its fields what was written there. It begins anew when it is opened, and when `key` changes:
//     QuizTryOut { width: parent.width; text: "Zahl ausprobieren"; problem: readiness.problem; QuizScalePreview { … } }
QuizDisclosure {
    id: root

    property string problem // keeps it from being played
    property string key
    default property Component game

    property int openings: 0

    objectName: "tryOut"
    enabled: problem === ""
    opacity: enabled ? 1 : 0.45
    help: problem
    onExpandedChanged: {
        if (expanded)
            ++openings
    }

    content: Column {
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
