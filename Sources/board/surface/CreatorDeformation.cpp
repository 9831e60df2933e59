/*
 * Moves points along the direction of a pull by the sum of two parts: a bulge that fades out
 * around the anchor and a stretch that grows evenly across the plate. The constructor shares the
 * pull between them by how deep the plate was grabbed, and the other methods rely on that split.
 */
#include "board/surface/CreatorDeformation.h"

#include "platform/Plane.h"
#include "SceneCore/smoothstep.h"

#include <cmath>

using plane::dot, plane::length;

CreatorDeformation::CreatorDeformation(const CreatorPull& pull, const QRectF& plate)
    : m_center(plate.center()), m_direction(pull.direction)
{
    const QPointF grab = pull.grab;
    const double shorterSide = std::min(plate.width(), plate.height());
    const double toSide = plate.width() / 2 - std::abs(grab.x()), toEnd = plate.height() / 2 - std::abs(grab.y());
    const double depth = std::min(toSide, toEnd); // of the grabbed point inside the plate
    const QPointF outward = toSide < toEnd ? QPointF(grab.x() < 0 ? -1 : 1, 0) : QPointF(0, grab.y() < 0 ? -1 : 1);
    // On a plate of 200 by 100 grabbed at (90, 0), the side is 10 away and the end 50, so the
    // anchor lies 10 further out, at (100, 0) from the centre.
    m_anchor = m_center + grab + depth * outward;

    const double radius = std::min(0.94 * shorterSide, 118.0);
    m_radiusSquared = radius * radius;
    m_span = std::abs(m_direction.x()) * (plate.width() / 2 - 16)
             + std::abs(m_direction.y()) * (plate.height() / 2 - 16) + 16;

    // With a shorter side of 100 the clamp gives 16: up to a depth of 16 there is only the bulge,
    // at 50 only the stretch.
    const double deep = smoothstep((depth - std::clamp(shorterSide / 2 - 34, 14.0, 60.0)) / 34);
    const double inward = std::max(0.0, -dot(outward, m_direction)); // glass gives way less when it is pushed in
    m_local = (1 - deep) * (0.7 - 0.2 * inward) * std::min(28 - 16 * inward, pull.length);
    m_stretch = deep * pull.length;
}

QPointF CreatorDeformation::apply(QPointF point) const
{
    const QPointF fromAnchor = point - m_anchor;
    const double near = std::max(0.0, 1 - dot(fromAnchor, fromAnchor) / m_radiusSquared);
    // For a pull straight to one side this is 0 at the far edge, 0.5 at the centre and 1 at the
    // edge that is pulled.
    const double along = dot(point - m_center, m_direction) / (2 * m_span) + 0.5;
    return point + (m_local * near * near * near + m_stretch * along) * m_direction;
}

CreatorThreadDock CreatorDeformation::dock(const CreatorThreadDock& dock) const
{
    const QPointF moved = apply(dock.point);
    // Moves a second point a little way along the edge and turns the line between both back by a
    // quarter, which gives the normal of the bent edge.
    const QPointF beside = apply(dock.point + 0.1 * QPointF(-dock.normal.y(), dock.normal.x()));
    const QPointF along = beside - moved;
    return {moved, QPointF(along.y(), -along.x()) / std::max(length(along), 0.001)};
}

std::optional<CreatorDeformation::Range> CreatorDeformation::lineRange(QPointF from, QPointF to) const
{
    const QPointF line = to - from, toAnchor = m_anchor - from;
    const double lengthSquared = dot(line, line);
    // Without a bulge only the stretch is left, which keeps straight lines straight, so there is
    // no part to bend.
    if (m_local <= 0 || lengthSquared == 0)
        return std::nullopt;
    const double nearest = dot(line, toAnchor) / lengthSquared;
    const double distanceSquared = std::max(0.0, dot(toAnchor, toAnchor) - lengthSquared * nearest * nearest);
    if (distanceSquared >= m_radiusSquared)
        return std::nullopt;
    const double half = std::sqrt((m_radiusSquared - distanceSquared) / lengthSquared);
    const Range range{std::max(0.0, nearest - half), std::min(1.0, nearest + half)};
    return range.from < range.to ? std::optional(range) : std::nullopt;
}
