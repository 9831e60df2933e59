/*
 * Holds what sets the kinds of picture questions apart: how many pictures they start with, which
 * settings apply to them, and the limits of zoom and effect strength. Everything is computed from
 * the kind alone, so the answers can be asked for in any order.
 */
#include "questions/visual/QuizVisualKind.h"

int pictureSlots(QuizVisualKind kind)
{
    // Without a default the compiler can warn when a new kind is not listed. The kinds that break
    // get one picture.
    switch (kind) {
    // The largest collage; smaller ones show just the first 4 or 6 places.
    case QuizVisualKind::collage: return 9;
    case QuizVisualKind::sequence: return 5;
    case QuizVisualKind::differences:
    case QuizVisualKind::overlay: return 2;
    case QuizVisualKind::picture:
    case QuizVisualKind::silhouette:
    case QuizVisualKind::pixel:
    case QuizVisualKind::blur:
    case QuizVisualKind::zoom:
    case QuizVisualKind::hotspot:
    case QuizVisualKind::logo:
    case QuizVisualKind::crop:
    case QuizVisualKind::shadow:
    case QuizVisualKind::macro:
    case QuizVisualKind::flag:
    case QuizVisualKind::puzzle: break;
    }
    return 1;
}

bool reveals(QuizVisualKind kind)
{
    using enum QuizVisualKind;
    return kind == silhouette || kind == pixel || kind == blur || kind == zoom || kind == puzzle;
}

bool usesAnswers(QuizVisualKind kind)
{
    using enum QuizVisualKind;
    return kind != hotspot && kind != differences && kind != sequence;
}

bool usesPosition(QuizVisualKind kind)
{
    using enum QuizVisualKind;
    return kind == zoom || kind == crop || kind == macro;
}

bool usesMask(QuizVisualKind kind) { return kind == QuizVisualKind::silhouette || kind == QuizVisualKind::shadow; }

ClosedRange<double> zoomRange(QuizVisualKind kind)
{
    if (kind == QuizVisualKind::macro)
        return {2, 90};
    // The zoom kind stays above 1, where the whole picture would already be seen.
    return {kind == QuizVisualKind::zoom ? 1.1 : 1, 20};
}

ClosedRange<double> strengthRange(QuizVisualKind kind)
{
    // The lower ends are where the effect vanishes: no blur at radius 0, no visible squares at a
    // side of 1 pixel.
    return kind == QuizVisualKind::blur ? ClosedRange<double>{0, 100} : ClosedRange<double>{1, 160};
}
