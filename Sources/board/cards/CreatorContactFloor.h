#pragma once

#include "board/cards/CreatorContactPose.h"
#include "board/layout/CreatorLayout.h"
#include "board/routes/CreatorThreadDock.h"
#include "model/CreatorRoute.h"

#include <QPainterPath>

/// A card where it stands on the board now, as it is drawn, clicked and joined by threads.
struct CreatorContactFloor {
    QPointF center;
    QSizeF size = CreatorLayout::tileSize;
    CreatorContactPose pose;
    double edgeMotion = 0; ///< how fast its edges grow; negative while they shrink

    /// Its place, whatever its pose.
    QRectF frame() const { return centered(center, size); }
    QPainterPath outline() const;
    /// Where routes leave and enter on this side.
    QPointF port(CreatorFloorSide side) const;
    /// Where a thread that leads to the target leaves the outline. The side counts only for a target in the middle of
    /// the card.
    CreatorThreadDock dock(QPointF target, CreatorFloorSide side) const;

    bool operator==(const CreatorContactFloor&) const = default;
};
