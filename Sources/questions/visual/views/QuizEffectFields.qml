import QtQuick
import Tavvel
import VelariUI

// The effect that lies over the pictures of a question, and how strong it is.
Column {
    id: root

    required property QuestionController question
    property var choices: [QuizImageEffect.none, QuizImageEffect.blur, QuizImageEffect.pixel, QuizImageEffect.twirl,
                           QuizImageEffect.grayscale, QuizImageEffect.invert, QuizImageEffect.sepia]

    readonly property bool inPixels: visual.effect === QuizImageEffect.pixel || visual.effect === QuizImageEffect.blur

    spacing: VelariGap.row

    QuizVisualController {
        id: visual

        question: root.question
    }
    QuizMenu {
        objectName: "effect"
        label: "Bildeffekt"
        symbol: "wand.and.stars"
        values: root.choices
        selected: visual.effect
        title: effect => QuizImageEffect.title(effect)
        emphasized: visual.effect !== QuizImageEffect.none
        onSelect: effect => visual.effect = effect
    }
    QuizVisualSlider {
        objectName: "intensity"
        width: parent.width
        visible: visual.effect !== QuizImageEffect.none
        title: visual.effect === QuizImageEffect.pixel ? "Pixelgröße" : visual.effect === QuizImageEffect.blur ? "Radius" : "Stärke"
        unit: root.inPixels ? "px" : "%"
        value: visual.intensity
        from: 1
        onMoved: value => visual.intensity = value
    }
}
