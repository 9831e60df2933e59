/*
 * Measures points and straight ways against rectangles with rounded corners. nearness() shrinks
 * the rectangle to its core and measures from there, which handles edges and corners alike.
 * intersects() instead puts the shape together from two crossing bars and four circles and tests a
 * way against them, after a quick test against the whole rectangle.
 */
#include "SceneCore/creator_footprint.h"

#include <algorithm>
#include <cmath>
#include <initializer_list>
#include <limits>

namespace creator {

namespace {

constexpr double epsilon = std::numeric_limits<double>::epsilon();

// Gives 1 or -1 even for a zero, so a normal keeps its length of 1 at the very centre.
double sign(double value) { return std::isnan(value) ? value : std::copysign(1, value); }

/// The part of a way, from 0 to 1, that runs inside a rectangle.
struct Passage {
    double enter = 0;
    double leave = 1;

    /// Narrows the passage to what lies within ±half on one axis; false when nothing is left.
    bool narrow(double start, double way, double half)
    {
        // A way that hardly moves on this axis can't be divided by; it stays inside or outside for
        // its whole length.
        if (std::abs(way) < epsilon)
            return -half <= start && start <= half;
        // A negative way swaps the two limits, hence minmax. With start -30, way 40 and half 10
        // the part inside runs from 0.5 to 1.
        const auto [first, second] = std::minmax({(-half - start) / way, (half - start) / way});
        enter = std::max(enter, first);
        leave = std::min(leave, second);
        return enter <= leave;
    }
};

/// Whether a way, as seen from a rectangle's centre, touches it.
bool crosses(Vector start, Vector way, double half_width, double half_height)
{
    // Both axes narrow the same passage, since the way must be within both at the same time.
    Passage passage;
    return passage.narrow(start.x, way.x, half_width) && passage.narrow(start.y, way.y, half_height);
}

bool touches_circle(Vector start, Vector way, Vector centre, double radius)
{
    const double length = dot(way, way);
    // `length` is squared, which makes this the part of the way, from 0 to 1, that comes nearest
    // to the centre. A way without length is judged by its start.
    const double nearest = length > 0 ? std::clamp(dot(centre - start, way) / length, 0.0, 1.0) : 0;
    const Vector gap = start + nearest * way - centre;
    return dot(gap, gap) <= radius * radius;
}

} // namespace

Nearness nearness(Vector point, double half_width, double half_height, double radius)
{
    // Positive beyond the core. For half sizes 50 and 40 and radius 16, the point (60, 0) gives 26
    // and -24, hence a distance of 26 - 16 = 10; the centre gives -34 and -24, hence -24 - 16 =
    // -40.
    const double beyond_x = std::abs(point.x) + radius - half_width;
    const double beyond_y = std::abs(point.y) + radius - half_height;
    const Vector from_core{sign(point.x) * larger(beyond_x, 0), sign(point.y) * larger(beyond_y, 0)};
    const double core_distance = std::hypot(larger(beyond_x, 0), larger(beyond_y, 0));

    Vector normal;
    if (core_distance > 0)
        normal = {from_core.x / core_distance, from_core.y / core_distance};
    else if (beyond_x > beyond_y)
        normal = {sign(point.x), 0};
    else
        normal = {0, sign(point.y)};
    return {std::min(larger(beyond_x, beyond_y), 0.0) + core_distance - radius, from_core, core_distance, normal};
}

bool intersects(const BRECreatorFootprint& floor, Vector start, Vector end)
{
    const Vector from = start - Vector{floor.x, floor.y}, way = end - start;
    const double width = floor.half_width, height = floor.half_height;
    const double core_width = width - floor_radius, core_height = height - floor_radius;
    if (!crosses(from, way, width, height))
        return false;
    if (crosses(from, way, core_width, height) || crosses(from, way, width, core_height))
        return true;
    return std::ranges::any_of(std::initializer_list<Vector>{{core_width, core_height},
                                                             {-core_width, core_height},
                                                             {core_width, -core_height},
                                                             {-core_width, -core_height}},
                               [&](Vector corner) { return touches_circle(from, way, corner, floor_radius); });
}

} // namespace creator
