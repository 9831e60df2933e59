#pragma once

#include "questions/visual/QuizImageEffect.h"

#include <QImage>

struct QuizVisualState;

/// How a picture is shown: the effect that its author chose, and what a reveal still hides of it. Strengths are pixels
/// of the picture itself, however small it is shown.
struct QuizFilter {
    Q_GADGET
    Q_PROPERTY(bool isIdentity READ isIdentity)

public:
    QuizImageEffect effect = QuizImageEffect::none;
    double intensity = 70;   ///< of the effect, from 1 to 100
    double pixel = 1;        ///< side of a reveal's pixels; 1 for none
    double blur = 0;         ///< radius of a reveal's blur; 0 for none
    bool silhouette = false; ///< only the outline of what the picture shows is seen
    double threshold = 50;   ///< brightness in percent that parts the outline from its ground
    bool automatic = true;   ///< the outline is looked for before the brightness decides
    double reveal = 0;       ///< how far the picture has come through its outline, from 0 to 1

    QuizFilter() = default;
    QuizFilter(QuizVisualKind kind, const QuizVisualState& state, double progress);

    /// Whether it leaves every picture as it is.
    bool isIdentity() const;

    /// The picture with the effect and what the reveal lays over it, but for the outline. `scale` tells how large the
    /// picture is beside the one that the strengths are meant for.
    QImage apply(const QImage& picture, double scale = 1) const;

    friend bool operator==(const QuizFilter&, const QuizFilter&) = default;
};
