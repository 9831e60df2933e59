#pragma once

#include <QPointF>

#include <algorithm>

/// The place on a straight line from point to point that is nearest to another place.
inline QPointF nearestOnLine(QPointF place, QPointF from, QPointF to)
{
    const QPointF line = to - from;
    const double lengthSquared = QPointF::dotProduct(line, line);
    const double along = lengthSquared > 0 ? QPointF::dotProduct(place - from, line) / lengthSquared : 0;
    return from + std::clamp(along, 0.0, 1.0) * line;
}
