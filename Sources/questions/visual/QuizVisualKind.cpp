#include "questions/visual/QuizVisualKind.h"

int pictureSlots(QuizVisualKind kind)
{
    switch (kind) {
    case QuizVisualKind::collage: return 9;
    case QuizVisualKind::sequence: return 5;
    case QuizVisualKind::differences:
    case QuizVisualKind::overlay: return 2;
    default: return 1;
    }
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
    switch (kind) {
    case QuizVisualKind::macro: return {2, 90};
    case QuizVisualKind::zoom: return {1.1, 20};
    default: return {1, 20};
    }
}

ClosedRange<double> strengthRange(QuizVisualKind kind)
{
    return kind == QuizVisualKind::blur ? ClosedRange<double>{0, 100} : ClosedRange<double>{1, 160};
}
