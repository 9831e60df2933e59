/*
 * Measures how far a place lies from a shape and finds where two shapes meet. meetings() takes raw
 * places from crossings(), which picks the calculation for the two kinds of shape, and keeps those
 * within reach that lie on both shapes. The position in the raw list becomes the branch, so the
 * order in which a calculation returns its places is part of its result.
 */
#include "sketch/geometry/GeometryShape.h"

#include "platform/Plane.h"

#include <limits>

using namespace plane;

namespace {

using Line = GeometryShape::Line;
using Circle = GeometryShape::Circle;

constexpr double hair = 1e-7;       // below it, shapes touch or run side by side
constexpr double nearEnough = 1e-5; // a place this near to a shape lies on it

QPointF directionOf(const Line& line) { return (line.to - line.from) / distance(line.to, line.from); }

QList<QPointF> crossings(const Circle& a, const Circle& b)
{
    const double apart = distance(a.center, b.center);
    // The negated condition also refuses values that are not numbers, and it keeps apart from
    // being zero in the division below.
    if (!(apart > hair && apart <= a.radius + b.radius + hair && apart >= std::abs(a.radius - b.radius) - hair))
        return {};
    // How far from a's center, towards b, the line through both crossings runs. Radii of 5 with
    // centers (0, 0) and (6, 0) give 3, then aside is 4 and the places are (3, -4) and (3, 4).
    // Swapping the circles swaps the branches.
    const double along = (apart + (a.radius - b.radius) * (a.radius + b.radius) / apart) / 2;
    if (std::abs(along) > a.radius + hair)
        return {};
    const QPointF toward = (b.center - a.center) / apart;
    const QPointF middle = a.center + along * toward;
    if (std::abs(std::abs(along) - a.radius) <= hair)
        return {middle, middle};
    const double aside = std::sqrt(std::max(0.0, (a.radius - along) * (a.radius + along)));
    return {middle + aside * QPointF(toward.y(), -toward.x()), middle + aside * QPointF(-toward.y(), toward.x())};
}

QList<QPointF> crossings(const Circle& circle, const Line& line)
{
    const QPointF along = directionOf(line);
    // Signed by the side of the line on which the center lies. A line from (0, 0) to (1, 0) and a
    // circle of radius 5 about (5, 3) give 3, the foot (5, 0) and the places (1, 0) and (9, 0), in
    // the direction of the line.
    const double aside = cross(along, circle.center - line.from);
    if (std::abs(aside) > circle.radius + hair)
        return {};
    const QPointF foot = circle.center + aside * QPointF(along.y(), -along.x());
    if (std::abs(std::abs(aside) - circle.radius) <= hair)
        return {foot, foot};
    const double half = std::sqrt(std::max(0.0, (circle.radius - aside) * (circle.radius + aside)));
    return {foot - half * along, foot + half * along};
}

QList<QPointF> crossings(const Line& a, const Line& b)
{
    const QPointF alongA = directionOf(a);
    const QPointF alongB = directionOf(b);
    const double turn = cross(alongA, alongB);
    // turn is the sine of the angle between the lines; near zero the division below would have no
    // usable result.
    if (std::abs(turn) <= hair)
        return {};
    return {a.from + cross(b.from - a.from, alongB) / turn * alongA};
}

} // namespace

bool GeometryShape::withinReach(QPointF place)
{
    return std::abs(place.x()) <= reach && std::abs(place.y()) <= reach; // not a number fails, too
}

double GeometryShape::distance(QPointF place) const
{
    if (const QPointF* point = this->point())
        return plane::distance(place, *point);
    if (const Circle* circle = as<Circle>())
        return std::abs(plane::distance(place, circle->center) - circle->radius);
    if (const Line* line = as<Line>())
        return line->extended ? std::abs(cross(directionOf(*line), place - line->from))
                              : distanceToSegment(place, line->from, line->to);
    return std::numeric_limits<double>::infinity();
}

/// Lines count as endless here. Two circles or a circle and a line always have two crossings or none.
QList<QPointF> GeometryShape::crossings(const GeometryShape& other) const
{
    const Circle* circle = as<Circle>();
    const Circle* otherCircle = other.as<Circle>();
    const Line* line = as<Line>();
    const Line* otherLine = other.as<Line>();
    if (circle && otherCircle)
        return ::crossings(*circle, *otherCircle);
    if (circle && otherLine)
        return ::crossings(*circle, *otherLine);
    if (line && otherCircle)
        return ::crossings(*otherCircle, *line);
    if (line && otherLine)
        return ::crossings(*line, *otherLine);
    return {};
}

QList<GeometryShape::Meeting> GeometryShape::meetings(const GeometryShape& other, Touching touching) const
{
    QList<QPointF> places = crossings(other);
    if (touching == Touching::once && places.size() == 2 && same(places[0], places[1]))
        places.removeLast();
    QList<Meeting> meetings;
    for (qsizetype branch = 0; branch < places.size(); ++branch) {
        const QPointF place = places[branch];
        // The distances drop crossings beyond the end of a segment. A circle of radius 5 about (0,
        // 0) and a segment from there to (10, 0) lose (-5, 0), while (5, 0) keeps branch 1.
        if (withinReach(place) && distance(place) < nearEnough && other.distance(place) < nearEnough)
            meetings.append({branch, place});
    }
    return meetings;
}
