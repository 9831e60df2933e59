/*
 * Finds the box around pen strokes, tests whether points stay on the grid and whether a stroke is
 * straight, and reads and writes a point as a pair of numbers. box_of() and straight() need
 * strokes with at least one point, and box_of() needs at least one stroke.
 */
#include "realtime/assignments/subjects/Ink.h"

#include <algorithm>
#include <cmath>

namespace assignments::subjects {

Box box_of(std::span<const Point> points)
{
    const auto [left, right] = std::ranges::minmax(points, {}, &Point::x);
    const auto [top, bottom] = std::ranges::minmax(points, {}, &Point::y);
    return {left.x, top.y, right.x, bottom.y};
}

Box box_of(std::span<const Stroke> strokes)
{
    Box all = box_of(strokes.front());
    for (const Stroke& stroke : strokes.subspan(1)) {
        const Box box = box_of(stroke);
        all = {std::min(all.left, box.left), std::min(all.top, box.top), std::max(all.right, box.right),
               std::max(all.bottom, box.bottom)};
    }
    return all;
}

bool on_grid(std::span<const Point> points)
{
    // The coordinates are unsigned, so the upper end is the one to test.
    return std::ranges::all_of(points, [](Point point) { return point.x <= grid_end && point.y <= grid_end; });
}

bool straight(std::span<const Point> stroke)
{
    const Point start = stroke.front();
    const double dx = stroke.back().x - start.x;
    const double dy = stroke.back().y - start.y;
    const double chord = std::hypot(dx, dy);
    if (chord == 0)
        return false;

    double path = 0;
    for (std::size_t i = 1; i < stroke.size(); ++i) {
        // This is the distance from the chord times its length, so the limit below means 6 % of
        // the chord, without a division.
        const double away = std::abs(dy * (stroke[i].x - start.x) - dx * (stroke[i].y - start.y));
        if (away > 0.06 * chord * chord)
            return false;
        path += std::hypot(stroke[i].x - stroke[i - 1].x, stroke[i].y - stroke[i - 1].y);
    }
    // A stroke that goes back and forth along its own chord passes the test above, but its path is
    // too long.
    return path <= 1.25 * chord;
}

} // namespace assignments::subjects

namespace records {

using assignments::subjects::Point;

void Codec<Point>::read(const Value& value, Point& into, Reader& reader)
{
    std::array<std::uint16_t, 2> place{};
    reader.read(value, place);
    into = {place[0], place[1]};
}

void Codec<Point>::write(Point value, Writer& writer) { writer.write(std::array{value.x, value.y}); }

} // namespace records
