import Tavvel

// How strong the effect over the pictures of a question is.
QuizVisualSlider {
    id: root

    required property QuizVisualController visual

    readonly property bool inPixels: visual.effect === QuizImageEffect.pixel || visual.effect === QuizImageEffect.blur

    objectName: "intensity"
    visible: visual.effect !== QuizImageEffect.none
    title: visual.effect === QuizImageEffect.pixel ? "Pixelgröße" : visual.effect === QuizImageEffect.blur ? "Radius" : "Stärke"
    unit: inPixels ? "px" : "%"
    value: visual.intensity
    from: 1
    onMoved: value => visual.intensity = value
}
