#pragma once

#include "realtime/assignments/subjects/Plane.h"

#include <optional>
#include <string>
#include <variant>
#include <vector>

/// Constructions with ruler and compass.
namespace assignments::subjects::construction {

/// A shape by its place among those that the steps before made.
using Index = std::size_t;

struct Point {
    static constexpr std::string_view caseName = "point";
    Vector at;
    static const records::Description<Point>& description();
};

struct Midpoint {
    static constexpr std::string_view caseName = "midpoint";
    std::array<Index, 2> ends{};
    static const records::Description<Midpoint>& description();
};

struct Line {
    static constexpr std::string_view caseName = "line";
    std::array<Index, 2> ends{};
    static const records::Description<Line>& description();
};

/// A circle whose radius is taken between two points.
struct Compass {
    static constexpr std::string_view caseName = "compass";
    Index center = 0;
    std::array<Index, 2> span{};
    static const records::Description<Compass>& description();
};

struct Parallel {
    static constexpr std::string_view caseName = "parallel";
    Index line = 0;
    Index through = 0;
    static const records::Description<Parallel>& description();
};

struct Perpendicular {
    static constexpr std::string_view caseName = "perpendicular";
    Index line = 0;
    Index through = 0;
    static const records::Description<Perpendicular>& description();
};

struct Intersect {
    static constexpr std::string_view caseName = "intersect";
    std::array<Index, 2> objects{};
    std::optional<std::size_t> branch; ///< which point, where there are two
    static const records::Description<Intersect>& description();
};

struct Step : std::variant<Point, Midpoint, Line, Compass, Parallel, Perpendicular, Intersect> {
    using variant::variant;
    static constexpr std::string_view tag = "op";
};

/// What the learner constructed. Each step makes one shape.
struct Recipe {
    std::vector<Step> steps;
    static const records::Description<Recipe>& description();
};

struct PointShape {
    static constexpr std::string_view caseName = "point";
    Vector at;
    static const records::Description<PointShape>& description();
};

struct LineShape {
    static constexpr std::string_view caseName = "line";
    Vector origin;
    Vector direction; ///< one unit long
    static const records::Description<LineShape>& description();
};

struct CircleShape {
    static constexpr std::string_view caseName = "circle";
    Vector center;
    Real radius;
    static const records::Description<CircleShape>& description();
};

struct Shape : std::variant<PointShape, LineShape, CircleShape> {
    using variant::variant;
    static constexpr std::string_view tag = "kind";
};

struct Drawing {
    std::vector<Shape> shapes;
    std::optional<std::string> feedback; ///< why the next step can't be done
    std::optional<std::size_t> step;     ///< that step
    static const records::Description<Drawing>& description();
};

/// Does the steps one after the other. Nothing for a recipe without steps or with too many.
std::optional<Drawing> check(const Recipe& recipe);

} // namespace assignments::subjects::construction
