#pragma once

#include "realtime/assignments/subjects/Ink.h"
#include "realtime/assignments/subjects/Plane.h"

/// What a pen stroke is made of: straight runs, and the corners between them.
namespace assignments::subjects::ink {

/// The shortest line that counts as one, in grid units.
constexpr double shortest = 48;

inline Vector way(Point from, Point to) { return {double(to.x - from.x), double(to.y - from.y)}; }

/// Whether points run to an end without turning back or leaving the line. The tolerance is a distance.
bool straight(std::span<const Point> points, Point end, double tolerance);

/// Whether a straight run turns back on itself on its way, as a pen does that writes.
bool has_loop(std::span<const Point> points, double tolerance);

/// Adds the ends of all straight runs to the corners, at most five with those found before. False where the points are
/// not made of straight runs.
bool corners(std::span<const Point> points, std::vector<Point>& found, int depth, double tolerance);

/// How many degrees the angle at b differs from a right one.
double corner_error(Point a, Point b, Point c);

} // namespace assignments::subjects::ink
