#pragma once

#include "Records/Records.h"

#include <cstdint>
#include <span>
#include <vector>

namespace assignments::subjects {

/// The sketch grid runs from 0 to this on both axes; y grows downwards.
constexpr int grid_end = 4095;

struct Point {
    std::uint16_t x = 0;
    std::uint16_t y = 0;
    friend bool operator==(Point, Point) = default;
};

/// One movement of the pen.
using Stroke = std::vector<Point>;

/// The smallest rectangle around some points.
struct Box {
    int left = 0;
    int top = 0;
    int right = 0;
    int bottom = 0;

    int width() const { return right - left; }
    int height() const { return bottom - top; }
};

Box box_of(std::span<const Point> points);
Box box_of(std::span<const Stroke> strokes);

/// Whether every coordinate lies on the sketch grid.
bool on_grid(std::span<const Point> points);

/// Whether a stroke runs from its start to its end in one line, as straight as a hand draws it.
bool straight(std::span<const Point> stroke);

} // namespace assignments::subjects

/// A point stands as [x, y].
template <>
struct records::Codec<assignments::subjects::Point> {
    using Point = assignments::subjects::Point;
    static void read(const Value& value, Point& into, Reader& reader);
    static void write(Point value, Writer& writer);
    static bool same(Point a, Point b) { return a == b; }
};
