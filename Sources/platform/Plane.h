#pragma once

#include <QPointF>
#include <QRectF>

#include <algorithm>
#include <cmath>

/// What drawings and the board reckon with. Qt's own comparison of points is too lenient for them: a page that differs
/// by a hair from the saved one differs.
namespace plane {

inline double dot(QPointF a, QPointF b) { return a.x() * b.x() + a.y() * b.y(); }
inline double cross(QPointF a, QPointF b) { return a.x() * b.y() - a.y() * b.x(); }
inline double length(QPointF vector) { return std::hypot(vector.x(), vector.y()); }
inline double distance(QPointF a, QPointF b) { return length(a - b); }
inline bool same(QPointF a, QPointF b) { return a.x() == b.x() && a.y() == b.y(); }
inline bool finite(QPointF point) { return std::isfinite(point.x()) && std::isfinite(point.y()); }
/// The vector with a length of 1; one without any length stays so.
inline QPointF unit(QPointF vector)
{
    const double length = plane::length(vector);
    return length > 0 ? vector / length : QPointF();
}
inline QPointF direction(double angle) { return {std::cos(angle), std::sin(angle)}; }

/// How far a point lies from the straight line between two others. Where these are one, it is the distance to them.
inline double distanceToSegment(QPointF point, QPointF from, QPointF to)
{
    const QPointF along = to - from;
    const double part = dot(point - from, along) / dot(along, along);
    return plane::distance(point, part > 0 ? from + std::min(part, 1.0) * along : from);
}

/// The smallest rectangle around points that are added one by one; QRectF ignores those without an extent.
class Bounds
{
public:
    void add(QPointF point)
    {
        m_least = m_empty ? point : QPointF(std::min(m_least.x(), point.x()), std::min(m_least.y(), point.y()));
        m_most = m_empty ? point : QPointF(std::max(m_most.x(), point.x()), std::max(m_most.y(), point.y()));
        m_empty = false;
    }
    template <class Points>
    void addAll(const Points& points)
    {
        for (const QPointF& point : points)
            add(point);
    }

    bool empty() const { return m_empty; }
    QRectF rect() const { return {m_least, m_most}; }

private:
    QPointF m_least;
    QPointF m_most;
    bool m_empty = true;
};

} // namespace plane
