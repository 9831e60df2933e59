/*
 * Turns the list of steps into shapes, one after the other, and refuses the whole list as soon as
 * one step can't be resolved. Construction holds the shapes found so far, and each kind of step
 * has its own resolve() that looks up earlier shapes by index. Validity and framing both rest on
 * resolved(), so they follow the same rules. Hexagons are not a kind of step: addHexagon() writes
 * them as turned points and segments, and hexagonAt() recognises the turned points again.
 */
#include "sketch/geometry/GeometrySheet.h"

#include "platform/Plane.h"

#include <numbers>

using namespace plane;
using Shape = GeometryShape;
using Result = std::optional<GeometryShape>;

namespace {

constexpr double least = 1e-5; // a line, a radius or the arm of an angle is longer

/// The shapes of the steps so far. A step finds only those before it.
class Construction
{
public:
    const QList<GeometryShape>& shapes() const { return m_shapes; }

    // Resolves the step against the shapes before it and appends the result, which keeps the index
    // of a shape equal to that of its step. Only points are held to the reach here. Every kind of
    // step needs a resolve() overload, or the visit doesn't compile.
    bool add(const GeometrySheet::Step& step)
    {
        const Result shape = std::visit([this](const auto& step) { return resolve(step); }, step);
        if (!shape || (shape->point() && !Shape::withinReach(*shape->point())))
            return false;
        m_shapes.append(*shape);
        return true;
    }

private:
    // A negative index, the step's own or a later one gives null, so steps can't depend on each
    // other in a circle. The pointer leads into m_shapes and is good only until the next append.
    const GeometryShape* at(qint64 index) const
    {
        return index >= 0 && index < m_shapes.size() ? &m_shapes[index] : nullptr;
    }
    const QPointF* point(qint64 index) const { return at(index) ? at(index)->point() : nullptr; }

    Result resolve(const GeometrySheet::Free& step) const { return step.place; }

    Result resolve(const GeometrySheet::Rotated& step) const
    {
        const QPointF* center = point(step.center);
        const QPointF* turned = point(step.point);
        if (!center || !turned || step.sixths < 1 || step.sixths > 5)
            return {};
        // Turns the arm by 60° for each sixth. With the center (0, 0), the point (0, -171) and one
        // sixth, the result is about (148.1, -85.5), which is clockwise because y grows downwards.
        const QPointF turn = direction(double(step.sixths) * std::numbers::pi / 3);
        const QPointF arm = *turned - *center;
        return *center + QPointF(turn.x() * arm.x() - turn.y() * arm.y(), turn.x() * arm.y() + turn.y() * arm.x());
    }

    Result resolve(const GeometrySheet::Segment& step) const
    {
        const QPointF* from = point(step.from);
        const QPointF* to = point(step.to);
        // Points closer than this give no direction that later steps could divide by. The negated
        // comparison also refuses a distance that is not a number.
        if (!from || !to || !(distance(*from, *to) > least))
            return {};
        return Shape::Line{*from, *to};
    }

    Result resolve(const GeometrySheet::Midpoint& step) const
    {
        const QPointF* from = point(step.from);
        const QPointF* to = point(step.to);
        // Compares the steps and not their places: two different points that have come to lie on
        // each other still have a midpoint.
        if (!from || !to || step.from == step.to)
            return {};
        return *from + (*to - *from) * 0.5;
    }

    Result resolve(const GeometrySheet::Compass& step) const
    {
        const QPointF* center = point(step.center);
        const QPointF* edge = point(step.point);
        if (!center || !edge || !(distance(*center, *edge) > least))
            return {};
        return Shape::Circle{*center, distance(*center, *edge)};
    }

    Result resolve(const GeometrySheet::Through& step) const
    {
        const GeometryShape* guide = at(step.line);
        const Shape::Line* line = guide ? guide->as<Shape::Line>() : nullptr;
        const QPointF* through = point(step.point);
        if (!line || !through)
            return {};
        const QPointF along = (line->to - line->from) / distance(line->to, line->from);
        // The second point lies one unit from the first and only gives the direction. A guide
        // running along (1, 0) yields (0, 1) when perpendicular, so the direction of the guide
        // carries over and decides the branches of later intersections with this line.
        return Shape::Line{*through, *through + (step.perpendicular ? QPointF(-along.y(), along.x()) : along), true};
    }

    Result resolve(const GeometrySheet::Intersection& step) const
    {
        const GeometryShape* first = at(step.first);
        const GeometryShape* second = at(step.second);
        if (!first || !second)
            return {};
        // Asks for both branches even where the shapes only touch, so that a step with branch 1
        // still resolves at that moment. The branch is compared, not used as an index, because the
        // list may hold branch 1 alone.
        for (const Shape::Meeting& meeting : first->meetings(*second, Shape::Touching::twice))
            if (meeting.branch == step.branch)
                return meeting.place;
        return {};
    }

    Result resolve(const GeometrySheet::Angle& step) const
    {
        const QPointF* from = point(step.from);
        const QPointF* vertex = point(step.vertex);
        const QPointF* to = point(step.to);
        if (!from || !vertex || !to)
            return {};
        const QPointF first = *from - *vertex;
        const QPointF second = *to - *vertex;
        // An arm without length has no direction, so the angle would mean nothing.
        if (!(length(first) > least && length(second) > least))
            return {};
        // One atan2 of cross and dot gives the signed sweep directly, where the difference of two
        // directions could be off by a full turn. From (1, 0) to (0, 1) it is a quarter turn,
        // positive and thus clockwise on the sheet.
        return Shape::Angle{*vertex, std::atan2(first.y(), first.x()),
                            std::atan2(cross(first, second), dot(first, second))};
    }

    QList<GeometryShape> m_shapes;
};

} // namespace

std::optional<QList<GeometryShape>> GeometrySheet::resolved() const
{
    // Checked before any step is resolved, which bounds the work for long lists. 512 steps pass,
    // 513 don't, and a sheet without steps resolves to an empty list.
    if (steps.size() > stepLimit)
        return std::nullopt;
    Construction construction;
    for (const Step& step : steps)
        if (!construction.add(step))
            return std::nullopt;
    return construction.shapes();
}

std::optional<QList<QPointF>> GeometrySheet::framingPoints() const
{
    const auto shapes = resolved();
    if (!shapes)
        return std::nullopt;
    QList<QPointF> points;
    // Segments add nothing because their ends are points of the construction already, and endless
    // lines have no extent to show. A circle of radius 5 about (10, 0) adds (5, 0), (15, 0), (10,
    // -5) and (10, 5).
    for (const GeometryShape& shape : *shapes) {
        if (const QPointF* point = shape.point())
            points.append(*point);
        if (const auto* circle = shape.as<Shape::Circle>())
            for (const QPointF side : {QPointF(-1, 0), QPointF(1, 0), QPointF(0, -1), QPointF(0, 1)})
                points.append(circle->center + circle->radius * side);
    }
    return points;
}

// Appends five turned points and then six sides, and returns the indices of the corners, beginning
// with the given one. On a sheet with two steps the turned points become steps 2 to 6 and the
// sides 7 to 12. hexagonAt() relies on the turned points being consecutive and in rising order.
GeometrySheet::Corners GeometrySheet::addHexagon(qint64 center, qint64 corner)
{
    Corners corners{corner};
    for (qint64 sixths = 1; sixths <= 5; ++sixths) {
        // The size before the append is the index the new step will have.
        corners[size_t(sixths)] = steps.size();
        steps.append(Rotated{center, corner, sixths});
    }
    for (size_t i = 0; i < corners.size(); ++i)
        steps.append(Segment{corners[i], corners[(i + 1) % corners.size()]});
    return corners;
}

// Looks only at the five turned points, which must share center and point and count up from one
// sixth; the sides aren't checked. In the example sheet, 2 as the first step gives the corners 1
// to 6.
std::optional<GeometrySheet::Corners> GeometrySheet::hexagonAt(std::span<const Step> steps, qint64 first)
{
    if (first < 0 || first + 4 >= qint64(steps.size()))
        return std::nullopt;
    const auto* start = std::get_if<Rotated>(&steps[size_t(first)]);
    for (qint64 sixths = 1; sixths <= 5; ++sixths) {
        const auto* turned = std::get_if<Rotated>(&steps[size_t(first + sixths - 1)]);
        // start is the same step as turned in the first round, so the null check here also covers
        // start before it is read.
        if (!turned || turned->center != start->center || turned->point != start->point || turned->sixths != sixths)
            return std::nullopt;
    }
    return Corners{start->point, first, first + 1, first + 2, first + 3, first + 4};
}

// Built on the first call and shared afterwards. The corners 0 and 3 lie opposite each other, so
// the first diagonal passes through the center; the second joins the two neighbours of corner 0.
const GeometrySheet& GeometrySheet::example()
{
    static const GeometrySheet example = [] {
        GeometrySheet sheet{{Free{{0, 0}}, Free{{0, -171}}}};
        const Corners corners = sheet.addHexagon(0, 1);
        sheet.steps.append(Segment{corners[0], corners[3]});
        sheet.steps.append(Segment{corners[1], corners[5]});
        return sheet;
    }();
    return example;
}

const records::Description<GeometrySheet>& GeometrySheet::description()
{
    static const records::Description<GeometrySheet> fields{records::field<&GeometrySheet::steps>("steps")};
    return fields;
}

// The names are given apart from the members: renaming a member leaves them unchanged. In the
// descriptions of the steps, members are named by position, except for perpendicular and branch.
const records::Description<GeometrySheet::Free>& GeometrySheet::Free::description()
{
    static const records::Description<Free> fields{records::field<&Free::place>("_0")};
    return fields;
}

const records::Description<GeometrySheet::Rotated>& GeometrySheet::Rotated::description()
{
    static const records::Description<Rotated> fields{
        records::field<&Rotated::center>("_0"),
        records::field<&Rotated::point>("_1"),
        records::field<&Rotated::sixths>("_2"),
    };
    return fields;
}

const records::Description<GeometrySheet::Segment>& GeometrySheet::Segment::description()
{
    static const records::Description<Segment> fields{
        records::field<&Segment::from>("_0"),
        records::field<&Segment::to>("_1"),
    };
    return fields;
}

const records::Description<GeometrySheet::Midpoint>& GeometrySheet::Midpoint::description()
{
    static const records::Description<Midpoint> fields{
        records::field<&Midpoint::from>("_0"),
        records::field<&Midpoint::to>("_1"),
    };
    return fields;
}

const records::Description<GeometrySheet::Compass>& GeometrySheet::Compass::description()
{
    static const records::Description<Compass> fields{
        records::field<&Compass::center>("_0"),
        records::field<&Compass::point>("_1"),
    };
    return fields;
}

const records::Description<GeometrySheet::Through>& GeometrySheet::Through::description()
{
    static const records::Description<Through> fields{
        records::field<&Through::line>("_0"),
        records::field<&Through::point>("_1"),
        records::field<&Through::perpendicular>("perpendicular"),
    };
    return fields;
}

const records::Description<GeometrySheet::Intersection>& GeometrySheet::Intersection::description()
{
    static const records::Description<Intersection> fields{
        records::field<&Intersection::first>("_0"),
        records::field<&Intersection::second>("_1"),
        records::field<&Intersection::branch>("branch"),
    };
    return fields;
}

const records::Description<GeometrySheet::Angle>& GeometrySheet::Angle::description()
{
    static const records::Description<Angle> fields{
        records::field<&Angle::from>("_0"),
        records::field<&Angle::vertex>("_1"),
        records::field<&Angle::to>("_2"),
    };
    return fields;
}
