import QtQuick
import VelariUI

// Two things side by side, or one below the other where each would be narrower than `leastWidth`. They are as wide as
// `column`:
//     QuizColumns { id: both; width: parent.width; QuizField { width: both.column; … } QuizField { width: both.column; … } }
Flow {
    property real leastWidth: 2 * VelariInset.field + 12 * letters.averageCharacterWidth

    readonly property real half: Math.floor((width - spacing) / 2)
    readonly property real column: half < leastWidth ? width : half

    spacing: VelariGap.row

    FontMetrics {
        id: letters

        font: VelariQuestionType.label
    }
}
