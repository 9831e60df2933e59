#pragma once

#include "board/cards/CreatorDragMotion.h"

/// Where a carried floor is drawn now and where it would land.
struct CreatorDropPreview {
    std::optional<QSizeF> openSize; ///< of a floor that is carried opened
    std::optional<CreatorGrip> grip;
    std::optional<QPointF> heldCenter; ///< none while nothing is carried
    std::optional<QPointF> target;     ///< none outside the view
    bool placementValid = false;       ///< there is room at the target

    CreatorDropPreview() = default;
    /// `collected` are the questions carried along. `onset` runs from 0 to 1 after the floor was taken.
    CreatorDropPreview(const CreatorDragPreview& drag, const QList<qint64>& collected, const CreatorDragMotion& motion,
                       double onset);
};
