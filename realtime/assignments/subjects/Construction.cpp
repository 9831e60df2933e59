/*
 * Replays a recipe of geometric steps into points, lines and circles. The check runs Tools on one
 * step after another, and Tools looks up the shapes made so far by index, so a step can build only
 * on earlier ones. Intersect hands its two shapes to Meeting, which finds their common points. A
 * fault is a short code passed along in tl::expected; the first one ends the replay, but the
 * shapes made before it stay in the drawing. Directions of lines have unit length, and the
 * distances and tolerances depend on that.
 */
#include "realtime/assignments/subjects/Construction.h"

#include "realtime/assignments/subjects/Ink.h"

#include <algorithm>

namespace assignments::subjects::construction {

namespace {

template <class Wanted>
using Found = tl::expected<Wanted, std::string>;
using Fault = tl::unexpected<std::string>;

constexpr std::size_t most_steps = 128;
constexpr double shortest = 1e-8;    ///< what is nearer together is one
constexpr double farthest = 1e6;     ///< from the origin, in x and in y
constexpr double parallel = 0x1p-48; ///< between two directions
constexpr double touching = 0x1p-49; ///< for one unit of length

/// The points on both sides of a foot, or the foot where they fall together.
std::vector<Vector> beside(Vector foot, Vector direction, double distance)
{
    // One point, not two that can hardly be told apart, so Intersect asks for no branch here.
    if (distance <= shortest)
        return {foot};
    return {foot - direction * distance, foot + direction * distance};
}

/// Where two shapes meet. Of two points, the one that comes first in the direction of the line, or from the first
/// centre to the second on the left, is the first.
struct Meeting {
    using Points = Found<std::vector<Vector>>;

    Points operator()(const LineShape& a, const LineShape& b) const
    {
        const Vector between = b.origin - a.origin;
        const double slant = cross(a.direction, b.direction);
        // Both directions have unit length, so slant is the sine of the angle between the lines.
        // The other cross product is then the distance between the two parallels, which tells
        // apart lines from one line given twice.
        if (std::abs(slant) <= parallel)
            return Fault(std::abs(cross(a.direction, between)) > shortest ? "parallel" : "coincident");
        // A line from (0, 0) along (1, 0) and one from (3, 4) along (0, 1) give 3 / 1, so they
        // meet at (3, 0).
        return std::vector{a.origin + a.direction * (cross(between, b.direction) / slant)};
    }

    Points operator()(const LineShape& line, const CircleShape& circle) const
    {
        // The distance of the centre from the line, with a sign for the side on which it lies. The
        // foot below needs that sign.
        const double side = cross(line.direction, circle.center - line.origin);
        const double radius = circle.radius.value;
        const double away = std::abs(side);
        // The tolerance grows with the lengths, as rounding errors do. Within it the line counts
        // as touching, and half becomes exactly 0.
        const double room = std::max(radius, away) * touching;
        if (radius - away < -room)
            return Fault("disjoint");
        // The product of sum and difference keeps digits that a difference of squares would lose
        // near touching. A radius of 5 and a distance of 3 give the root of 2 * 8, so the points
        // lie 4 to each side of the foot.
        const double half = std::abs(radius - away) <= room ? 0 : std::sqrt((radius - away) * (radius + away));
        return beside(circle.center - line.direction.turned() * side, line.direction, half);
    }

    // The order of the two points depends on the line alone, so a branch means the same whichever
    // shape is named first.
    Points operator()(const CircleShape& circle, const LineShape& line) const { return (*this)(line, circle); }

    Points operator()(const CircleShape& a, const CircleShape& b) const
    {
        const double first = a.radius.value;
        const double second = b.radius.value;
        const double apart = distance(a.center, b.center);
        // Circles round one centre have no direction between them, and apart is a divisor further
        // down, so they have to leave here.
        if (apart <= shortest)
            return Fault(std::abs(first - second) > shortest ? "disjoint" : "coincident");

        const double large = std::max(first, second);
        const double small = std::min(first, second);
        const double gap = std::abs(apart - large); // from the larger circle to the other centre
        // Negative both for circles that lie apart and for one inside the other. With radii 5 and
        // 2, centres 8 apart give 2 - 3 = -1, and centres 1 apart give 2 - 4 = -2.
        const double overlap = small - gap;
        const double room = std::max(large, apart) * touching;
        if (overlap < -room)
            return Fault("disjoint");
        // Heron's formula, in an order in which nearly touching circles lose no digits.
        const double area = (small + (large + apart)) * ((large - small + apart) * (overlap * (small + gap)));
        // The root is four times the area of the triangle between both centres and a common point,
        // so this is its height over the line of centres. Two radii of 5 with centres 6 apart give
        // 48 / 12 = 4.
        const double half = std::abs(overlap) <= room ? 0 : std::sqrt(area) / (2 * apart);
        const Vector direction = (b.center - a.center).unit();
        // How far the foot lies from the first centre. Radii 4 and 3 with centres 5 apart give (5
        // + 7 / 5) / 2 = 3.2.
        const double way = (apart + (first - second) * (first + second) / apart) * 0.5;
        // Swapping the circles turns the direction round and so swaps the two branches, unlike
        // with a line and a circle.
        return beside(a.center + direction * way, direction.turned(), half);
    }

    // Takes the pairs that the overloads above don't, such as those with a point. For lines and
    // circles the overloads with exact types win over this template.
    Points operator()(const auto&, const auto&) const { return Fault("expected_line_or_circle"); }
};

/// Makes the shape of a step out of the shapes before it.
class Tools
{
public:
    explicit Tools(const std::vector<Shape>& shapes) : m_shapes(shapes) {}

    Found<Shape> operator()(const Point& step) const
    {
        const auto on_grid = [](double value) { return value >= 0 && value <= grid_end; };
        // The grid limits only points that are given outright; an intersection may lie outside it,
        // up to farthest. NaN fails both comparisons and is refused.
        if (!on_grid(step.at.x) || !on_grid(step.at.y))
            return Fault("outside_grid");
        return PointShape{step.at};
    }

    Found<Shape> operator()(const Midpoint& step) const
    {
        return points(step.ends).map(
            [](Ends ends) -> Shape { return PointShape{(ends[1] - ends[0]) * 0.5 + ends[0]}; });
    }

    Found<Shape> operator()(const Line& step) const
    {
        return points(step.ends).and_then([](Ends ends) -> Found<Shape> {
            // Ends that fall together have no direction that could be brought to unit length.
            if (distance(ends[0], ends[1]) <= shortest)
                return Fault("zero_length");
            return LineShape{ends[0], (ends[1] - ends[0]).unit()};
        });
    }

    Found<Shape> operator()(const Compass& step) const
    {
        // The radius comes from any two points, and the centre may be a third. Faults of the span
        // are reported before those of the centre.
        return points(step.span).and_then([&](Ends span) -> Found<Shape> {
            const double radius = distance(span[0], span[1]);
            if (radius <= shortest)
                return Fault("zero_length");
            return point(step.center).map([&](Vector center) -> Shape { return CircleShape{center, {radius}}; });
        });
    }

    Found<Shape> operator()(const Parallel& step) const
    {
        // The new line runs the same way as the old one, and that way decides the order of its
        // branches on a circle.
        return direction(step.line).and_then([&](Vector direction) { return line(step.through, direction); });
    }

    Found<Shape> operator()(const Perpendicular& step) const
    {
        return direction(step.line).and_then([&](Vector direction) { return line(step.through, direction.turned()); });
    }

    Found<Shape> operator()(const Intersect& step) const
    {
        const auto [a, b] = step.objects;
        if (std::max(a, b) >= m_shapes.size())
            return Fault("invalid_reference");
        const auto points = std::visit<Meeting::Points>(Meeting(), m_shapes[a], m_shapes[b]);
        if (!points)
            return Fault(points.error());
        if (points->size() > 1 && !step.branch)
            return Fault("select_branch");
        // A single point needs no branch and is taken as branch 0. Asking for branch 1 where a
        // line just touches a circle is a fault.
        if (step.branch.value_or(0) >= points->size())
            return Fault("missing_branch");
        const Vector point = points->at(step.branch.value_or(0));
        // Put as a negation so that NaN, which fails every comparison, is refused too.
        if (!(std::abs(point.x) <= farthest && std::abs(point.y) <= farthest))
            return Fault("outside_range");
        return PointShape{point};
    }

private:
    using Ends = std::array<Vector, 2>;

    template <class Wanted>
    Found<Wanted> shape(Index index, const char* otherwise) const
    {
        // The third step sees only the indices 0 and 1, so a step that refers to itself or to a
        // later one fails here.
        if (index >= m_shapes.size())
            return Fault("invalid_reference");
        const auto* shape = std::get_if<Wanted>(&m_shapes[index]);
        return shape ? Found<Wanted>(*shape) : Fault(otherwise);
    }

    Found<Vector> point(Index index) const
    {
        return shape<PointShape>(index, "expected_point").map([](const PointShape& point) { return point.at; });
    }

    Found<Ends> points(std::array<Index, 2> ends) const
    {
        // The second point is looked up only if the first was found, so the fault of the first is
        // the one reported.
        return point(ends[0]).and_then([&](Vector first) {
            return point(ends[1]).map([&](Vector second) { return Ends{first, second}; });
        });
    }

    Found<Vector> direction(Index index) const
    {
        return shape<LineShape>(index, "expected_line").map([](const LineShape& line) { return line.direction; });
    }

    Found<Shape> line(Index through, Vector direction) const
    {
        return point(through).map([&](Vector origin) -> Shape { return LineShape{origin, direction}; });
    }

    // Held by reference, so the shapes have to outlive the tools. The check adds a new shape only
    // after the tools have returned it.
    const std::vector<Shape>& m_shapes;
};

} // namespace

std::optional<Drawing> check(const Recipe& recipe)
{
    // An empty or overlong recipe gives no drawing at all, whereas a faulty step gives a drawing
    // with feedback.
    if (recipe.steps.empty() || recipe.steps.size() > most_steps)
        return std::nullopt;
    Drawing drawing;
    for (const Step& step : recipe.steps) {
        auto shape = std::visit(Tools(drawing.shapes), step);
        if (!shape) {
            drawing.feedback = std::move(shape.error());
            // Each earlier step has added exactly one shape, so their count is the index of the
            // failed step: 2 for the third.
            drawing.step = drawing.shapes.size();
            break;
        }
        drawing.shapes.push_back(*shape);
    }
    return drawing;
}

const records::Description<Point>& Point::description()
{
    // Built at the first call and kept from then on, so the returned reference stays valid. The
    // quoted names are those in the document and don't change when a C++ member is renamed.
    static const records::Closed<Point> fields{records::field<&Point::at>("at")};
    return fields;
}

const records::Description<Midpoint>& Midpoint::description()
{
    static const records::Closed<Midpoint> fields{records::field<&Midpoint::ends>("ends")};
    return fields;
}

const records::Description<Line>& Line::description()
{
    static const records::Closed<Line> fields{records::field<&Line::ends>("ends")};
    return fields;
}

const records::Description<Compass>& Compass::description()
{
    static const records::Closed<Compass> fields{records::field<&Compass::center>("center"),
                                                 records::field<&Compass::span>("span")};
    return fields;
}

const records::Description<Parallel>& Parallel::description()
{
    static const records::Closed<Parallel> fields{records::field<&Parallel::line>("line"),
                                                  records::field<&Parallel::through>("through")};
    return fields;
}

const records::Description<Perpendicular>& Perpendicular::description()
{
    static const records::Closed<Perpendicular> fields{records::field<&Perpendicular::line>("line"),
                                                       records::field<&Perpendicular::through>("through")};
    return fields;
}

const records::Description<Intersect>& Intersect::description()
{
    static const records::Closed<Intersect> fields{records::field<&Intersect::objects>("objects"),
                                                   records::field<&Intersect::branch>("branch")};
    return fields;
}

const records::Description<Recipe>& Recipe::description()
{
    static const auto fields =
        records::Description<Recipe>{records::field<&Recipe::steps>("steps")}.closed().alsoListed();
    return fields;
}

const records::Description<PointShape>& PointShape::description()
{
    static const records::Description<PointShape> fields{records::field<&PointShape::at>("at")};
    return fields;
}

const records::Description<LineShape>& LineShape::description()
{
    static const records::Description<LineShape> fields{records::field<&LineShape::origin>("origin"),
                                                        records::field<&LineShape::direction>("direction")};
    return fields;
}

const records::Description<CircleShape>& CircleShape::description()
{
    static const records::Description<CircleShape> fields{records::field<&CircleShape::center>("center"),
                                                          records::field<&CircleShape::radius>("radius")};
    return fields;
}

const records::Description<Drawing>& Drawing::description()
{
    static const records::Description<Drawing> fields{records::field<&Drawing::shapes>("shapes"),
                                                      records::field<&Drawing::feedback>("feedback"),
                                                      records::field<&Drawing::step>("step")};
    return fields;
}

} // namespace assignments::subjects::construction
