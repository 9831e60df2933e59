/*
 * Compares two drawings by the cells they cross on a raster of 128 by 128. grid_match() paints
 * both, widens each by one cell on all sides and requires each drawing to lie within the other
 * widened one, so extra strokes on either side fail. bounded() has to hold first, because painting
 * reads each stroke's first point and uses coordinates as indexes without testing them.
 */
#include "realtime/assignments/subjects/Strokes.h"

#include <algorithm>
#include <bitset>

namespace assignments::strokes {

namespace {

using subjects::Point;

constexpr int cells = 128;
constexpr int cell_size = (subjects::grid_end + 1) / cells;

/// The cells that a drawing runs through, row by row.
using Grid = std::array<std::bitset<cells>, cells>;

void draw(Point from, Point to, Grid& grid)
{
    const int row = from.y / cell_size, column = from.x / cell_size;
    const int rows = to.y / cell_size - row, columns = to.x / cell_size - column;
    // At least one step, so that a dot is painted too and place() never divides by 0.
    const int steps = std::max({std::abs(rows), std::abs(columns), 1});
    // Rounds to the nearest cell in integers: from 2 by 3 cells in 6 steps, step 1 gives 18 / 6 =
    // 3.
    const auto place = [&](int start, int way, int step) { return (steps / 2 + start * steps + step * way) / steps; };
    for (int step = 0; step <= steps; ++step)
        grid[place(row, rows, step)].set(place(column, columns, step));
}

Grid painted(std::span<const Stroke> strokes)
{
    Grid grid;
    for (const Stroke& stroke : strokes) {
        Point last = stroke.front();
        // The first pass draws from the first point to itself, which marks a stroke of a single
        // point.
        for (const Point point : stroke)
            draw(std::exchange(last, point), point, grid);
    }
    return grid;
}

/// The cells and all around them.
Grid widened(const Grid& grid)
{
    Grid wide = grid;
    for (int row = 0; row < cells; ++row)
        wide[row] |= grid[row] << 1 | grid[row] >> 1;
    // The copy already holds the cells to the left and right, so diagonal neighbours are included.
    // Reading from wide instead would carry a row's cells further down with each pass.
    const Grid rows = wide;
    for (int row = 0; row < cells; ++row)
        wide[row] |= rows[std::max(row - 1, 0)] | rows[std::min(row + 1, cells - 1)];
    return wide;
}

bool covers(const Grid& wide, const Grid& grid)
{
    return std::ranges::equal(wide, grid, [](const auto& all, const auto& some) { return (some & ~all).none(); });
}

} // namespace

bool bounded(std::span<const Stroke> strokes)
{
    std::size_t points = 0;
    for (const Stroke& stroke : strokes) {
        if (stroke.empty() || !subjects::on_grid(stroke))
            return false;
        points += stroke.size();
    }
    return !strokes.empty() && strokes.size() <= 64 && points <= 1024;
}

bool grid_match(std::span<const Stroke> a, std::span<const Stroke> b)
{
    const Grid first = painted(a);
    const Grid second = painted(b);
    return covers(widened(second), first) && covers(widened(first), second);
}

} // namespace assignments::strokes
