import QtQuick
import VelariUI

// A whole number that can be typed. Nothing happens when its field is left empty.
VelariTextField {
    id: root

    property int value: 0
    property int from: 0
    property int to: 100000

    readonly property int typed: { // what is meant if nothing more is typed
        const number = parseInt(text)
        return isNaN(number) ? value : Math.min(Math.max(number, from), to)
    }

    signal moved(int value)

    function finish(): void {
        if (typed !== value)
            moved(typed)
        text = Qt.binding(() => root.value)
    }

    implicitWidth: VelariSize.mediaField
    font: VelariQuestionType.metric
    text: root.value
    validator: RegularExpressionValidator { // no points: 1.200 would be 1 for JavaScript
        regularExpression: /-?\d{0,9}/
    }
    onEditingFinished: finish()
}
