import Tavvel

// Chooses the effect that lies over the pictures of a question.
QuizMenu {
    id: root

    required property QuizVisualController visual
    property var choices: visual.effects

    objectName: "effect"
    label: "Bildeffekt"
    symbol: "wand.and.stars"
    values: choices
    selected: visual.effect
    title: effect => QuizImageEffect.title(effect)
    emphasized: visual.effect !== QuizImageEffect.none
    onSelect: effect => visual.effect = effect
}
