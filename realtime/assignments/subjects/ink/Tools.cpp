/*
 * Computes helper lines, points and shapes from points picked on the grid. Guides are worked out
 * in floating point and returned as an origin with a direction, or as a point; shapes are returned
 * as a stroke of grid points. Both entry points check the grid first and return nothing beside it,
 * while anchors that merely give no shape lead to an outline with a message and no points.
 */
#include "realtime/assignments/subjects/ink/Tools.h"

#include "realtime/assignments/subjects/ink/Lines.h"

#include <algorithm>

namespace assignments::subjects::ink {

namespace {

Vector place(Point point) { return {double(point.x), double(point.y)}; }

Point nearest(Vector place) { return {std::uint16_t(std::lround(place.x)), std::uint16_t(std::lround(place.y))}; }

/// How far a circle around the point can reach.
double room(Point center) { return std::min({center.x + 0, grid_end - center.x, center.y + 0, grid_end - center.y}); }

Stroke circle(Point center, Point rim)
{
    const Vector radius = way(center, rim);
    Stroke points;
    // Runs to 64 inclusive, so that the last of the 65 points falls on the first and closes the
    // circle.
    for (int i = 0; i <= 64; ++i) {
        const double angle = i * 2 * std::numbers::pi / 64;
        points.push_back(nearest(place(center) + radius * std::cos(angle) + radius.turned() * std::sin(angle)));
    }
    return points;
}

Stroke outline(Tool tool, Point a, Point b)
{
    switch (tool) {
    case Tool::line: return {a, b};
    case Tool::rectangle: return {a, {b.x, a.y}, b, {a.x, b.y}, a};
    case Tool::circle: break;
    }
    return circle(a, b);
}

} // namespace

std::optional<Guided> guide(const InkGuide& wanted, const GuideInput& picked)
{
    const auto [a, b] = picked.points;
    // The third point is checked whenever it is given, even for guides that ignore it. Equal
    // points are refused because they give no direction.
    if (a == b || !on_grid(picked.points) || (picked.through && !on_grid({&*picked.through, 1})))
        return std::nullopt;
    const Vector middle = (place(a) + place(b)) * 0.5;
    const Vector along = way(a, b).unit();
    if (wanted.tool == Guide::midpoint)
        return Guided{.point = middle, .grid_length = Real{way(a, b).length()}};
    if (wanted.tool == Guide::perpendicular_bisector)
        return Guided{.origin = middle, .direction = along.turned()};

    // The midpoint and the perpendicular bisector are done by now, since they need two points
    // only; the guides below need the third.
    if (!picked.through)
        return std::nullopt;
    const Vector through = place(*picked.through);
    const Vector arm = through - place(a);
    if (wanted.tool == Guide::parallel)
        return Guided{.origin = through, .direction = along};
    if (wanted.tool == Guide::perpendicular)
        return Guided{.origin = through, .direction = along.turned()};
    // Doubles the foot of the perpendicular and subtracts the point. With a = (0, 0), b = (10, 0)
    // and through = (3, 4), the foot is (3, 0) and the mirror image (3, -4).
    if (wanted.tool == Guide::reflection)
        return Guided{.point = (place(a) + along * dot(arm, along)) * 2 - through};
    // The product is the distance of the third point from the line through a and b. On that line
    // there is no proper angle at a, and opposite arms would add up to a zero vector without a
    // direction.
    if (std::abs(cross(arm, along)) < 1e-8)
        return std::nullopt;
    return Guided{.origin = place(a), .direction = (along + arm.unit()).unit()};
}

std::optional<Outline> construct(const InkConstruct& wanted, const Anchors& anchors)
{
    const auto [a, b] = anchors.points;
    if (!on_grid(anchors.points))
        return std::nullopt;
    if (a == b || (wanted.tool == Tool::rectangle && (a.x == b.x || a.y == b.y)))
        return Outline{{}, {}, "Setze zwei verschiedene Punkte mit ausreichendem Abstand."};
    // The radius must fit between the centre and the closest edge. This also keeps the rounded
    // coordinates within the range of their unsigned type.
    if (wanted.tool == Tool::circle && way(a, b).length() > room(a))
        return Outline{{}, {}, "Verschiebe den Mittelpunkt oder verkleinere den Kreis."};
    Stroke points;
    // Rounding puts neighbouring points of a small circle on the same grid point. Only adjacent
    // repeats are dropped, so the closing point of a circle or rectangle remains.
    std::ranges::unique_copy(outline(wanted.tool, a, b), std::back_inserter(points));
    return Outline{{}, std::move(points), "Die Form ist bereit."};
}

const records::Description<InkGuide>& InkGuide::description()
{
    static const records::Closed<InkGuide> fields{records::field<&InkGuide::tool>("tool")};
    return fields;
}

const records::Description<GuideInput>& GuideInput::description()
{
    static const auto fields = records::Description<GuideInput>{records::field<&GuideInput::input>("input"),
                                                                records::field<&GuideInput::points>("points"),
                                                                records::field<&GuideInput::through>("through")}
                                   .closed()
                                   .alsoListed();
    return fields;
}

const records::Description<Guided>& Guided::description()
{
    static const records::Description<Guided> fields{
        records::field<&Guided::origin>("origin"), records::field<&Guided::direction>("direction"),
        records::field<&Guided::point>("point"), records::field<&Guided::grid_length>("grid_length")};
    return fields;
}

const records::Description<InkConstruct>& InkConstruct::description()
{
    static const records::Closed<InkConstruct> fields{records::field<&InkConstruct::tool>("tool")};
    return fields;
}

const records::Description<Anchors>& Anchors::description()
{
    static const auto fields = records::Description<Anchors>{records::field<&Anchors::input>("input"),
                                                             records::field<&Anchors::points>("points")}
                                   .closed()
                                   .alsoListed();
    return fields;
}

const records::Description<Outline>& Outline::description()
{
    static const records::Description<Outline> fields{records::nullable<&Outline::correct>("correct"),
                                                      records::field<&Outline::points>("points"),
                                                      records::field<&Outline::feedback>("feedback")};
    return fields;
}

} // namespace assignments::subjects::ink
