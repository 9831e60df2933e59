/*
 * Turns a rounded rectangle or a path into a closed ring of points, each with a direction pointing
 * out of the form. at() moves a point against that direction, which gives rings further inside or,
 * with a negative depth, outside. The depth limit set on creation keeps inner rings from crossing
 * over themselves in common forms. The last point joins the first, so it is not repeated.
 */
#include "VelariUI/Surfaces/Outline.h"

#include "platform/Plane.h"

#include <QLineF>
#include <QPolygonF>
#include <QTransform>

#include <cmath>
#include <numbers>

using plane::unit;

namespace {

/// Enough for corners to look round where a board is zoomed in.
int stepsOfCorner(double radius) { return std::clamp(int(std::sqrt(radius) * 1.6), 2, 12); }

// Takes the first subpath alone; an empty path gives an empty polygon. Points that nearly coincide
// are dropped, since of() needs a direction from each point to the next.
QPolygonF polygonOf(const QPainterPath& path)
{
    constexpr double fineness = 4; // Qt cuts curves for the size they are given in
    const QList<QPolygonF> polygons = path.toSubpathPolygons(QTransform::fromScale(fineness, fineness));
    const auto apart = [](QPointF a, QPointF b) { return (a - b).manhattanLength() > 0.01; };
    QPolygonF polygon;
    for (const QPointF& point : polygons.value(0))
        if (polygon.isEmpty() || apart(point / fineness, polygon.back()))
            polygon += point / fineness;
    // A closed path ends where it began, and that repeated point goes too.
    while (polygon.size() > 1 && !apart(polygon.front(), polygon.back()))
        polygon.removeLast();
    return polygon;
}

// The sum of cross products over the edges. With y pointing down, a polygon that runs clockwise on
// the screen has a positive area.
double signedArea(const QPolygonF& polygon)
{
    double twice = 0;
    for (qsizetype i = 0; i < polygon.size(); ++i) {
        const QPointF a = polygon[i], b = polygon[(i + 1) % polygon.size()];
        twice += a.x() * b.y() - b.x() * a.y();
    }
    return twice / 2;
}

} // namespace

VelariOutline VelariOutline::rounded(const QRectF& frame, double radius)
{
    VelariOutline outline;
    outline.m_frame = frame;
    // At most half the shorter side, where two corners meet in a half circle.
    radius = std::clamp(radius, 0.0, std::min(frame.width(), frame.height()) / 2);
    // At this depth the points of a corner meet in its centre; any deeper they would come out on
    // the other side.
    outline.m_depth = radius;
    const QPointF centers[] = {
        {frame.right() - radius, frame.top() + radius},
        {frame.right() - radius, frame.bottom() - radius},
        {frame.left() + radius, frame.bottom() - radius},
        {frame.left() + radius, frame.top() + radius},
    };
    // A radius of 16 gives 6 steps, so 7 points at each corner and 28 in total. A radius of 0
    // still gives 2 steps: three points in one place whose directions turn around the corner.
    const int steps = stepsOfCorner(radius);
    for (int corner = 0; corner < 4; ++corner)
        for (int step = 0; step <= steps; ++step) {
            // Clockwise from the top: the top right corner runs from -90 to 0 degrees, the bottom
            // right one from 0 to 90. The sides arise between the last point of one corner and the
            // first of the next.
            const double angle = (corner - 1 + double(step) / steps) * std::numbers::pi / 2;
            const QPointF outward(std::cos(angle), std::sin(angle));
            outline.m_points.push_back({centers[corner] + radius * outward, outward});
        }
    return outline;
}

VelariOutline VelariOutline::of(const QPainterPath& path)
{
    VelariOutline outline;
    const QPolygonF polygon = polygonOf(path);
    // Turns the directions outward for either sense of rotation.
    const double side = signedArea(polygon) > 0 ? 1 : -1;
    const auto point = [&](qsizetype i) { return polygon[(i + polygon.size()) % polygon.size()]; };
    for (qsizetype i = 0; i < polygon.size(); ++i) {
        // The mean direction of the two edges at a point. Both are brought to length 1 first, or
        // the longer edge would pull it to its side.
        const QPointF along = unit(unit(point(i) - point(i - 1)) + unit(point(i + 1) - point(i)));
        outline.m_points.push_back({point(i), side * QPointF(along.y(), -along.x())});
    }
    outline.m_frame = polygon.boundingRect();
    outline.m_depth = std::min({outline.m_frame.width() / 2, outline.m_frame.height() / 2, 12.0});
    return outline;
}

VelariOutline VelariOutline::finer(double spacing) const
{
    VelariOutline finer = *this;
    finer.m_points.clear();
    for (size_t i = 0; i < size(); ++i) {
        const Point &from = m_points[i], &to = m_points[(i + 1) % size()];
        // A side of 100 at a spacing of 24 gets 5 parts of 20. At least one part keeps points that
        // share a place, as at a corner without radius.
        const int parts = std::max(1, int(std::ceil(QLineF(from.at, to.at).length() / spacing)));
        // Stops short of the end point, which the next side adds as its start.
        for (int part = 0; part < parts; ++part) {
            const double t = double(part) / parts;
            finer.m_points.push_back({from.at + t * (to.at - from.at), from.outward + t * (to.outward - from.outward)});
        }
    }
    return finer;
}

QPointF VelariOutline::at(size_t index, double depth) const
{
    const Point& point = m_points[index];
    // The limit holds inward alone; negative depths go outward as far as asked.
    return point.at - std::min(depth, m_depth) * point.outward;
}
