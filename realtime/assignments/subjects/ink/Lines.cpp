/*
 * Breaks a pen stroke into straight runs and measures the angles between them. The search for
 * corners takes the point farthest from the line between both ends, accepts the run if it passes
 * as straight, and otherwise splits it there and treats both halves the same way. Nothing is kept
 * between calls.
 */
#include "realtime/assignments/subjects/ink/Lines.h"

#include <algorithm>

namespace assignments::subjects::ink {

namespace {

constexpr double jitter = 12; ///< how far a pen moves that rests
constexpr std::size_t most_corners = 5;

} // namespace

bool straight(std::span<const Point> points, Point end, double tolerance)
{
    const Point start = points.front();
    const double length = way(start, end).length();
    if (length < shortest)
        return false;
    const Vector direction = way(start, end).unit();
    double reached = 0;
    double path = 0;
    Point last = start;
    for (const Point point : points) {
        const double along = dot(way(start, point), direction);
        const double away = std::abs(cross(way(start, point), direction));
        // The pen may slip back behind its farthest advance by the tolerance at most, and
        // overshoot the end by no more.
        if (along < reached - tolerance || along > length + tolerance || away > tolerance)
            return false;
        reached = std::max(reached, along);
        const double moved = way(last, point).length();
        // Smaller steps leave last where it is, so a resting pen adds nothing while slow movement
        // still adds up.
        if (moved > jitter) {
            path += moved;
            last = point;
        }
    }
    return path <= tolerance + 1.35 * length;
}

bool has_loop(std::span<const Point> points, double tolerance)
{
    const Vector direction = way(points.front(), points.back()).unit();
    for (std::size_t i = 0; i < points.size(); ++i) {
        bool left = false;
        for (const Point later : points.subspan(i + 1)) {
            const Vector moved = way(points[i], later);
            if (dot(moved, direction) > tolerance + jitter)
                break;
            const double squared = dot(moved, moved);
            if (left && squared <= jitter * jitter)
                return true;
            // A loop needs a point more than 24 units away before one returns within 12, or close
            // neighbours would count as loops.
            left = left || squared > 4 * jitter * jitter;
        }
    }
    return false;
}

bool corners(std::span<const Point> points, std::vector<Point>& found, int depth, double tolerance)
{
    const Point start = points.front();
    const Point end = points.back();
    if (way(start, end).length() < shortest || found.size() >= most_corners)
        return false;

    const Vector chord = way(start, end).unit();
    const auto off_chord = [&](Point point) { return std::abs(cross(way(start, point), chord)); };
    const auto bend = farthest(points, off_chord);
    const double away = off_chord(*bend);
    const double arm = std::min(way(start, *bend).length(), way(*bend, end).length());
    const bool flat = away < 0.9 * arm;
    if ((arm < shortest || flat) && straight(points, end, tolerance)) {
        found.push_back(end);
        return true;
    }

    const bool bent = away > tolerance || (arm >= shortest && !flat);
    const std::size_t at = bend - points.begin();
    // Both halves share the bend, so the first adds it as its own end. If the second half fails,
    // the corners of the first stay in found.
    return bent && depth > 0 && at > 0 && at + 1 < points.size()
           && corners(points.first(at + 1), found, depth - 1, tolerance)
           && corners(points.subspan(at), found, depth - 1, tolerance);
}

double corner_error(Point a, Point b, Point c)
{
    const Vector first = way(b, a);
    const Vector second = way(b, c);
    // Arms of (10, 0) and (10, 10) give 100 for both products, hence 45 degrees; a right angle
    // gives 0.
    return std::atan2(std::abs(dot(first, second)), std::abs(cross(first, second))) * 180 / std::numbers::pi;
}

} // namespace assignments::subjects::ink
