/*
 * Finds what stands near the way of a carried floor and the grip that can hold the floor there.
 * Both are worked out in board units, so the zoom enters each.
 */
#include "board/cards/CreatorDragMotion.h"

std::vector<QRectF> CreatorDragMotion::obstacles(const CreatorDragPreview& drag, const QList<qint64>& collected,
                                                 QPointF from, QPointF to) const
{
    // Floors that travel with the hand must not block it.
    std::set<qint64> carried(collected.begin(), collected.end());
    carried.insert(drag.floorID);
    // The longest pull is a length in the view: at zoom 0.5 the area grows by twice as many board
    // units.
    return placement.obstacles(carried, grown(spanned(from, to), CreatorGrip::longestPull / layout.camera.zoom));
}

CreatorGrip CreatorDragMotion::grip(const CreatorDragPreview& drag, QPointF origin, QPointF target, double onset,
                                    std::span<const QRectF> obstacles) const
{
    // Without an earlier grip the floor counts as held at its centre and not yet stretched.
    const QPointF grab = drag.grip ? drag.grip->grab : QPointF();
    const double stretch = drag.grip ? drag.grip->maximumStretch : 0;
    const CreatorGrip grip(origin, grab, target, stretch, layout.camera.zoom, onset);
    return placement.placeableGrip(grip, drag.floorID, target, obstacles);
}
