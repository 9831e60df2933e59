import QtQuick
import VelariUI

// A whole number that can be typed. Nothing happens when its field is left empty.
VelariTextField {
    id: root

    property int value: 0
    property int from: 0
    property int to: 100000

    signal moved(int value)

    implicitWidth: VelariSize.mediaField
    font: VelariQuestionType.metric
    text: root.value
    validator: RegularExpressionValidator { // no points: 1.200 would be 1 for JavaScript
        regularExpression: /-?\d{0,9}/
    }
    onEditingFinished: {
        const typed = parseInt(text)
        if (!isNaN(typed))
            root.moved(Math.min(Math.max(typed, root.from), root.to))
        text = Qt.binding(() => root.value)
    }
}
