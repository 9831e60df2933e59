#pragma once

#include "realtime/assignments/subjects/Ink.h"
#include "realtime/assignments/subjects/Plane.h"

#include <optional>
#include <string>

/// Graphs of typed expressions on the sketch grid.
namespace assignments::subjects::plot {

/// What is to be drawn, and how the plane of numbers lies on the grid.
struct Plot {
    Point origin;
    std::uint16_t scale = 0; ///< grid units for one unit of the plane
    std::optional<std::string> expression;
    std::optional<Point> probe; ///< a grid point whose coordinates are wanted
    static const records::Description<Plot>& description();
};

using Place = std::array<Real, 2>;

struct Tick {
    Real position;
    int value = 0;
    static const records::Description<Tick>& description();
};

struct Graph {
    Point origin;
    std::vector<Tick> x_ticks;
    std::vector<Tick> y_ticks;
    std::optional<Place> coordinates; ///< of the probe
    std::optional<std::vector<Place>> points;
    std::optional<std::string> feedback; ///< why there are no points
    static const records::Description<Graph>& description();
};

/// Nothing where the request can't be drawn on the grid.
std::optional<Graph> check(const Plot& plot);

/// Where a polynomial, given by its coefficients in ascending powers, turns between low and high.
std::vector<double> turning_points(std::span<const double> coefficients, double low, double high);

} // namespace assignments::subjects::plot
