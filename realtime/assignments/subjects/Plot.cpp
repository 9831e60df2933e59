/*
 * Lays a plane of numbers on the sketch grid and answers with the ticks of both axes, the
 * coordinates of a probed point and, where an expression is given, the points of its graph.
 * check() tests the scale and the grid points first, since the later steps divide by the scale. It
 * then gets coefficients from formulas and hands them to points(), which evaluates them at the
 * places picked by columns(), which in turn asks turning_points() where the graph turns.
 * Coefficients stand in ascending powers throughout. Grid y runs against the plane's y, so heights
 * are subtracted from the origin.
 */
#include "realtime/assignments/subjects/Plot.h"

#include "realtime/assignments/subjects/Formulas.h"

#include <algorithm>
#include <cmath>

namespace assignments::subjects::plot {

namespace {

// Works down from the highest power: {1, 0, 2} at x = 3 goes through 2 and 6 to 19. No
// coefficients give 0.
double evaluate(std::span<const double> coefficients, double x)
{
    double value = 0;
    for (std::size_t k = coefficients.size(); k-- > 0;)
        value = value * x + coefficients[k];
    return value;
}

/// The ticks of one axis, whose values grow with the position or (direction -1) against it.
std::vector<Tick> ticks(int origin, int scale, int direction)
{
    // The plane's values at both ends of the grid. Origin 100 and scale 40 give a = -2.5 for
    // direction 1, so the first tick is -2 at position 20. Direction -1 swaps which end is
    // smaller, hence the min and max below.
    const double a = direction * double(-origin) / scale;
    const double b = direction * double(grid_end - origin) / scale;
    std::vector<Tick> ticks;
    for (int value = int(std::ceil(std::min(a, b))); value <= int(std::floor(std::max(a, b))); ++value)
        ticks.push_back({{double(origin + direction * scale * value)}, value});
    return ticks;
}

/// The columns at which the graph is drawn: a fixed raster, with a column moved to each turning point so that no vertex
/// is cut off. Columns on ticks stay where they are.
std::vector<double> columns(std::span<const double> coefficients, int origin, int scale)
{
    std::vector<double> turns;
    for (const double x : turning_points(coefficients, double(-origin) / scale, double(grid_end - origin) / scale)) {
        const double column = x * scale + origin;
        // A turn that falls on the raster, the origin or the end of the grid has its column
        // already.
        if (std::fmod(column, 8) != 0 && column != grid_end && column != origin)
            turns.push_back(column);
    }

    std::vector<double> raster;
    for (int column = 0; column < grid_end; column += 8)
        raster.push_back(column);
    // Each turn displaces the nearest raster column that is free to move, so the number of columns
    // stays the same. Column 0 and the tick columns count as infinitely far and are never
    // displaced.
    for (const double turn : turns) {
        const auto distance = [&](double column) {
            const bool fixed = column == 0 || std::fmod(column - origin, scale) == 0;
            return fixed ? HUGE_VAL : std::abs(column - turn);
        };
        const auto nearest = std::ranges::min_element(raster, {}, distance);
        // Only fixed columns are left. The turn is still added below, just without displacing one.
        if (distance(*nearest) == HUGE_VAL)
            continue;
        *nearest = raster.back();
        // The last column has taken the displaced one's slot, which breaks the raster's order.
        // That does no harm, as points() sorts the places afterwards.
        raster.pop_back();
    }

    raster.insert(raster.end(), turns.begin(), turns.end());
    raster.push_back(origin);
    raster.push_back(grid_end);
    return raster;
}

// One value that isn't finite discards the whole graph, so no partial curve is returned.
std::optional<std::vector<Place>> points(std::span<const double> coefficients, const Plot& plot)
{
    std::vector<Place> points;
    for (const double x : columns(coefficients, plot.origin.x, plot.scale)) {
        const double y = plot.origin.y - evaluate(coefficients, (x - plot.origin.x) / plot.scale) * plot.scale;
        if (!std::isfinite(y))
            return std::nullopt;
        points.push_back({Real{x}, Real{y}});
    }
    // Places compare by x first, so this puts them from left to right. It also brings repeated
    // columns together for unique(), such as an origin that lies on the raster.
    std::ranges::sort(points);
    const auto repeated = std::ranges::unique(points);
    points.erase(repeated.begin(), repeated.end());
    return points;
}

} // namespace

// Searches for zeros of the slope, using the slope's own turning points as interval borders. Each
// recursion has one coefficient less, so it ends. For x³ - 3x between -2 and 2 the slope 3x² - 3
// turns at 0, and the intervals [-2, 0] and [0, 2] yield -1 and 1.
std::vector<double> turning_points(std::span<const double> coefficients, double low, double high)
{
    // Leading powers with a zero coefficient would make the degree look higher than it is in the
    // size test below.
    while (!coefficients.empty() && coefficients.back() == 0)
        coefficients = coefficients.first(coefficients.size() - 1);
    if (coefficients.size() < 3)
        return {};
    std::vector<double> slope;
    for (std::size_t k = 1; k < coefficients.size(); ++k)
        slope.push_back(k * coefficients[k]);

    // Between two places where the slope itself turns it has one zero at most.
    std::vector<double> breaks = turning_points(slope, low, high);
    breaks.insert(breaks.begin(), low);
    breaks.push_back(high);
    std::vector<double> turns;
    for (std::size_t i = 1; i < breaks.size(); ++i) {
        double from = breaks[i - 1];
        double to = breaks[i];
        // A zero exactly on a border shows no change of sign, so it is taken here. The product
        // below is then 0 and the interval is skipped.
        const double start = evaluate(slope, from);
        if (start == 0)
            turns.push_back(from);
        if (start * evaluate(slope, to) >= 0)
            continue;
        // from keeps the sign of the interval's start, so the zero stays between from and to. 52
        // halvings shrink the interval by 2^52, about the precision of a double.
        for (int halving = 0; halving < 52; ++halving) {
            const double middle = (from + to) / 2;
            (evaluate(slope, from) * evaluate(slope, middle) > 0 ? from : to) = middle;
        }
        turns.push_back((from + to) / 2);
    }
    return turns;
}

std::optional<Graph> check(const Plot& plot)
{
    const auto inside = [](Point point) { return on_grid({&point, 1}); };
    if (plot.scale < 32 || plot.scale > grid_end || !inside(plot.origin) || (plot.probe && !inside(*plot.probe)))
        return std::nullopt;

    Graph graph{.origin = plot.origin,
                .x_ticks = ticks(plot.origin.x, plot.scale, 1),
                .y_ticks = ticks(plot.origin.y, plot.scale, -1)};
    // With the origin at (100, 100) and scale 50, a probe at (150, 50) has the coordinates 1 and
    // 1. The cast comes before the division to keep fractions.
    if (plot.probe)
        graph.coordinates = Place{Real{double(plot.probe->x - plot.origin.x) / plot.scale},
                                  Real{double(plot.origin.y - plot.probe->y) / plot.scale}};
    if (!plot.expression)
        return graph;
    const auto coefficients = formulas::coefficients(*plot.expression);
    if (!coefficients) {
        // An expression without coefficients still gets its axes and coordinates, with the
        // feedback in place of points.
        graph.feedback = "unsupported_function";
        return graph;
    }
    graph.points = points(*coefficients, plot);
    return graph.points ? std::optional(graph) : std::nullopt;
}

const records::Description<Plot>& Plot::description()
{
    static const auto fields =
        records::Description<Plot>{records::field<&Plot::origin>("origin"), records::field<&Plot::scale>("scale"),
                                   records::field<&Plot::expression>("expression"),
                                   records::field<&Plot::probe>("probe")}
            .closed()
            .alsoListed();
    return fields;
}

const records::Description<Tick>& Tick::description()
{
    static const records::Description<Tick> fields{records::field<&Tick::position>("position"),
                                                   records::field<&Tick::value>("value")};
    return fields;
}

const records::Description<Graph>& Graph::description()
{
    static const records::Description<Graph> fields{
        records::field<&Graph::coordinates>("coordinates"), records::field<&Graph::feedback>("feedback"),
        records::field<&Graph::origin>("origin"),           records::field<&Graph::points>("points"),
        records::field<&Graph::x_ticks>("x_ticks"),         records::field<&Graph::y_ticks>("y_ticks"),
    };
    return fields;
}

} // namespace assignments::subjects::plot
