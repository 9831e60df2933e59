/*
 * Turns the state of a visual question and the progress of its reveal into filter settings, and
 * applies them through the picture bridge.
 */
#include "questions/visual/QuizFilter.h"

#include "questions/visual/bridge/PictureBridge.h"
#include "questions/visual/QuizVisualState.h"

// An intensity of 0 becomes 1, one of 140 becomes 100.
QuizFilter::QuizFilter(QuizVisualKind kind, const QuizVisualState& state, double progress)
    : effect(state.effect), intensity(ClosedRange<double>{1, 100}.clamp(state.intensity))
{
    const double strength = state.reveal.limited(kind).sample(progress).value;
    if (kind == QuizVisualKind::pixel)
        pixel = strength;
    if (kind == QuizVisualKind::blur)
        blur = strength;
    if (usesMask(kind)) {
        // At a progress of 1 the outline is gone and the whole picture shows.
        silhouette = progress < 1;
        threshold = state.threshold;
        automatic = state.automaticMask;
        reveal = progress;
    }
}

bool QuizFilter::isIdentity() const
{
    return effect == QuizImageEffect::none && pixel <= 1 && blur <= 0 && !silhouette;
}

QImage QuizFilter::apply(const QImage& picture, double scale) const
{
    // Unlike isIdentity this leaves out the silhouette: with nothing but an outline set, the
    // picture comes back unchanged.
    const bool plain = effect == QuizImageEffect::none && pixel <= 1 && blur <= 0;
    return plain || picture.isNull() ? picture : pictureBridge().withEffects(picture, *this, scale);
}
