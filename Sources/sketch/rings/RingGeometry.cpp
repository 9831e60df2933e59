/*
 * Builds regular polygons corner by corner and tests points and rings against each other. The
 * tests rest on one signed distance, inward(), and on rings being convex and clockwise. regular()
 * checks a ring by rebuilding it from its first edge with extending() and comparing corner by
 * corner.
 */
#include "sketch/rings/RingGeometry.h"

#include "platform/Plane.h"

#include <algorithm>
#include <numbers>

using namespace plane;

namespace {

/// Whether the line of an edge has the whole other ring on its outer side.
bool separates(const RingGeometry::Ring& ring, const RingGeometry::Ring& other)
{
    for (qsizetype i = 0; i < ring.size(); ++i) {
        const auto outside = [&](QPointF corner) {
            return RingGeometry::inward(corner, ring[i], ring[(i + 1) % ring.size()]) <= RingGeometry::epsilon;
        };
        if (std::all_of(other.begin(), other.end(), outside))
            return true;
    }
    return false;
}

} // namespace

// Divided by the length of an edge, the cross product is the distance from its line, so it can be
// compared with epsilon.
double RingGeometry::inward(QPointF point, QPointF from, QPointF to) { return cross(to - from, point - from) / side; }

RingGeometry::Ring RingGeometry::centered(int corners, QPointF center)
{
    // For six corners the sine is 0.5 and the radius 115, the same as the side.
    const double radius = side / (2 * std::sin(std::numbers::pi / corners));
    Ring ring;
    for (int i = 0; i < corners; ++i)
        ring.append(center + radius * direction(2 * std::numbers::pi * i / corners - std::numbers::pi / 2));
    return ring;
}

RingGeometry::Ring RingGeometry::extending(QPointF from, QPointF to, int corners)
{
    const double start = std::atan2(to.y() - from.y(), to.x() - from.x());
    Ring ring{from, to};
    for (int i = 1; i <= corners - 2; ++i)
        ring.append(ring.last() + side * direction(start + 2 * std::numbers::pi * i / corners));
    return ring;
}

bool RingGeometry::regular(const Ring& ring)
{
    // NaN fails these comparisons, as it does the negated one below.
    const auto near = [](QPointF corner) { return std::abs(corner.x()) < 1e6 && std::abs(corner.y()) < 1e6; };
    if (ring.size() < 3 || ring.size() > 6 || !std::all_of(ring.begin(), ring.end(), near)
        || !(std::abs(distance(ring[0], ring[1]) - side) < epsilon))
        return false;
    const Ring wanted = extending(ring[0], ring[1], int(ring.size()));
    return std::equal(ring.begin(), ring.end(), wanted.begin(),
                      [](QPointF a, QPointF b) { return distance(a, b) < epsilon; });
}

bool RingGeometry::hasCorner(const Ring& ring, QPointF corner)
{
    return std::any_of(ring.begin(), ring.end(), [corner](QPointF other) { return same(corner, other); });
}

bool RingGeometry::contains(QPointF point, const Ring& ring)
{
    for (qsizetype i = 0; i < ring.size(); ++i)
        if (inward(point, ring[i], ring[(i + 1) % ring.size()]) < -epsilon)
            return false;
    return true;
}

// If two convex rings lie apart or merely touch, the line of some edge of one of them parts them,
// so both have to be asked.
bool RingGeometry::overlap(const Ring& a, const Ring& b) { return !separates(a, b) && !separates(b, a); }
