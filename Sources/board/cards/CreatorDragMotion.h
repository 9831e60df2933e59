#pragma once

#include "board/cards/CreatorDragPreview.h"
#include "board/layout/CreatorPlacement.h"

/// What a carry runs in beside the hand.
struct CreatorDragMotion {
    const CreatorPlacement& placement;
    const CreatorLayout& layout;
    bool reducedMotion = false;
    double now = 0; ///< in seconds of Surroundings::uptime

    /// Where a centre comes to when the hand moves from one point of the view to another.
    QPointF center(QPointF from, QPointF start, QPointF pointer) const
    {
        return from + (pointer - start) / layout.camera.zoom;
    }
    /// What may be in the way of the carried floor between two places.
    std::vector<QRectF> obstacles(const CreatorDragPreview& drag, const QList<qint64>& collected, QPointF from,
                                  QPointF to) const;
    /// The grip that holds the floor on its way to the target, as far as the obstacles let it.
    CreatorGrip grip(const CreatorDragPreview& drag, QPointF origin, QPointF target, double onset,
                     std::span<const QRectF> obstacles) const;
};
