#pragma once

#include "board/surface/CreatorPull.h"

/// How a carried card hangs on the hand: it lags behind as if on a spring, until it has been pulled free of its place.
/// Everything is measured on the board.
struct CreatorGrip {
    static constexpr double longestPull = 20; ///< of the outline, in points of the view

    QPointF origin;            ///< the card's centre at rest
    QPointF grab;              ///< where the card was taken, as seen from its centre
    QPointF heldCenter;        ///< where the card is drawn
    double maximumStretch = 0; ///< the longest way from the origin so far
    std::optional<CreatorPull> pull;

    /// `target` is where the card would be if it followed the hand rigidly; `onset` runs from 0 to 1 after the card was
    /// taken.
    CreatorGrip(QPointF origin, QPointF grab, QPointF target, double previousStretch, double zoom, double onset);
};
