#pragma once

#include "board/cards/CreatorDragMotion.h"
#include "board/cards/CreatorDropDecision.h"

/// A carry that has ended, with all that was known of it.
struct CreatorDragRelease {
    /// The grip as it was last drawn.
    struct Presentation {
        QPointF rawCenter; ///< for which it was worked out
        QPointF center;
        std::optional<CreatorPull> pull;
    };

    CreatorDragPreview preview;
    std::optional<Presentation> presentation;
    std::optional<CreatorContactPose> heldContact; ///< as the carried card was last drawn

    /// `pointer` is where in the view the floor was let go, `ready` the hover that was announced, if any, and
    /// `collected` are the questions carried along.
    CreatorDropDecision decision(QPointF pointer, const std::optional<CreatorQuestionDwell>& ready,
                                 const QList<qint64>& collected, const CreatorDragMotion& motion) const;

private:
    std::pair<QPointF, CreatorImpact> landing(QPointF from, QPointF target, const QList<qint64>& collected,
                                              const CreatorDragMotion& motion) const;
};
