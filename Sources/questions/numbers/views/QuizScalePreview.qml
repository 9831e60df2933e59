import QtQuick
import Tavvel
import VelariUI

// Tries the scale that an author is writing. The verdict follows what is written.
Column {
    id: root

    required property QuizScaleController estimateScale

    property var answer: ["", ""]

    spacing: VelariGap.row

    QuizScaleInput {
        width: parent.width
        estimateScale: root.estimateScale
        answer: root.answer
        onTyped: (end, text) => root.answer = end === 0 ? [text, root.answer[1]] : [root.answer[0], text]
    }
    QuizVerdict {
        width: parent.width
        visible: root.estimateScale.valid && root.estimateScale.complete(root.answer)
        correct: root.estimateScale.valid && root.estimateScale.accepts(root.answer)
        text: correct ? "Im Toleranzbereich" : "Außerhalb der Toleranz"
        symbol: correct ? "checkmark.circle" : "xmark.circle"
        font: VelariQuestionType.detail
    }
}
