/*
 * Replaces a stroke by a clean arc where its points run evenly round a centre. The check sorts out
 * unusable and unfinished strokes, drops repeated points and tries the corners of the triangle;
 * unless exactly one mark fits, it tries a free arc through three of the points. Both ways rely on
 * sweep for the signed angle and on drawn for the result. The free arc needs at least three
 * points, which the check makes sure of.
 */
#include "realtime/assignments/subjects/Arc.h"

#include "realtime/assignments/subjects/Ink.h"

#include <algorithm>

namespace assignments::subjects::arc {

namespace {

using std::numbers::pi;

constexpr std::uint32_t rest_ms = 500;

bool on_grid(Vector place) { return place.x >= 0 && place.x <= grid_end && place.y >= 0 && place.y <= grid_end; }

Arc drawn(std::string state, Vector center, double radius, double from, double sweep, std::string hint)
{
    const auto rim = [&](double angle) { return center + Vector{std::cos(angle), std::sin(angle)} * radius; };
    return {.state = std::move(state),
            .center = center,
            .radius = Real{radius},
            .start = rim(from),
            .end = rim(from + sweep),
            .sweep = Real{sweep},
            .field = Field(),
            .hint = std::move(hint)};
}

/// The arc as the mark of the angle at a corner, from one side to the other.
std::optional<Arc> mark(std::span<const Vector> points, const std::array<Vector, 3>& triangle, std::size_t corner,
                        bool backwards)
{
    const Vector vertex = triangle[corner];
    const Vector sides[] = {triangle[(corner + 1) % 3] - vertex, triangle[(corner + 2) % 3] - vertex};
    double radius = 0;
    for (const Vector point : points)
        radius += distance(vertex, point);
    radius /= double(points.size()); // at last, or it comes out a little larger than a side of the same length
    const auto swept =
        radius <= std::min(sides[0].length(), sides[1].length()) ? sweep(points, vertex, radius) : std::nullopt;
    if (!swept)
        return std::nullopt;

    // The flag serves as an index: forwards the arc runs from sides[0] to sides[1], backwards from
    // sides[1] to sides[0]. So the sign of the angle follows the way the pen went.
    const double from = sides[backwards].angle();
    const double to = sides[!backwards].angle();
    const double angle = shorter(to - from);
    const auto near = [&](Vector point, double side) {
        return std::abs(shorter((point - vertex).angle() - side)) <= 0.14;
    };
    // The stroke has to match the corner in size, within 0.22 radians, and at both ends. A nearly
    // straight corner is left out, since there the ways round on either side are almost equally
    // long.
    if (std::abs(angle) > pi - 0.03 || std::abs(*swept - angle) > 0.22 || !near(points.front(), from)
        || !near(points.back(), to))
        return std::nullopt;
    Arc arc = drawn("angle", vertex, radius, from, angle,
                    "Welche beiden Innenwinkel kennst du? Zusammen ergeben alle drei 180°.");
    arc.vertex = corner;
    return arc;
}

/// The one angle that the points mark, if they mark just one.
std::optional<Arc> angle(std::span<const Vector> points, const std::array<Vector, 3>& triangle)
{
    std::vector<Arc> marks;
    for (std::size_t corner = 0; corner < 3; ++corner)
        for (const bool backwards : {false, true})
            if (auto found = mark(points, triangle, corner, backwards))
                marks.push_back(std::move(*found));
    // With two fits it stays open which angle is meant, so neither is taken and the check goes on
    // to the free arc.
    return marks.size() == 1 ? std::optional(std::move(marks.front())) : std::nullopt;
}

std::optional<Arc> free_arc(std::span<const Vector> points)
{
    const Vector start = points.front();
    const Vector chord = points.back() - start;
    const auto inner = points.subspan(1, points.size() - 2);
    // For a fixed chord the cross product grows with the distance from it, so the largest one
    // finds the point that bulges most. Together with both ends it fixes the circle.
    const Vector bulge = *farthest(inner, [&](Vector point) { return std::abs(cross(chord, point - start)); }) - start;
    const double doubled = 2 * cross(bulge, chord);
    if (std::abs(doubled) < 1)
        return std::nullopt; // nearly on one line

    // The centre of the circle through three points, seen from the start. With a chord of (200, 0)
    // and a bulge of (100, 100), doubled is -40000 and the centre lies at (100, 0), which is 100
    // away from all three.
    const Vector to_center = (bulge * dot(chord, chord) - chord * dot(bulge, bulge)).turned() * (1 / doubled);
    const double radius = to_center.length();
    const auto swept = sweep(points, start + to_center, radius);
    if (!swept)
        return std::nullopt;
    const bool half = std::abs(std::abs(*swept) - pi) <= 0.120000000001;
    Arc arc = drawn(half ? "semicircle" : "arc", start + to_center, radius, (to_center * -1).angle(),
                    half ? std::copysign(pi, *swept) : *swept, "Wie groß ist der Anteil des Bogens am ganzen Kreis?");
    // The learner's own first point replaces the computed one, which can differ from it by
    // rounding.
    arc.start = start;
    return arc;
}

} // namespace

std::optional<double> sweep(std::span<const Vector> points, Vector center, double radius)
{
    // A point may stray by 9 percent of the radius and 2 more: by 11 at a radius of 100.
    const auto off_rim = [&](Vector point) { return std::abs(distance(center, point) - radius) > 0.09 * radius + 2; };
    if (radius < 24 || std::ranges::any_of(points, off_rim))
        return std::nullopt;

    const double first = (points.front() - center).angle();
    double last = first;
    double swept = 0;
    double moved = 0;
    for (const Vector point : points) {
        const double angle = (point - center).angle();
        // Signed steps are added up because the two ends alone can't tell a sweep beyond half a
        // turn from the shorter way back. A step of more than a quarter turn leaves the direction
        // too doubtful.
        const double step = shorter(angle - std::exchange(last, angle));
        if (std::abs(step) > pi / 2)
            return std::nullopt;
        swept += step;
        moved += std::abs(step);
    }

    const double size = std::abs(swept);
    const auto in_between = [&](Vector point) {
        // The way from the first point in the direction of the sweep, brought to a positive turn
        // where the angles jump from pi to -pi.
        const double way = std::copysign(1, swept) * ((point - center).angle() - first);
        const double turned = way < 0 ? way + 2 * pi : way;
        return turned >= 0.1 * size && turned <= 0.9 * size;
    };
    // Going back shows in moved but not in swept: 0.2 back and 0.2 forward again add 0.4, more
    // than the 0.28 allowed. A point well between the ends is needed too.
    const bool even = size >= 0.25 && size <= 5.8 && moved <= size + 0.28 && std::ranges::any_of(points, in_between);
    return even ? std::optional(swept) : std::nullopt;
}

std::optional<Arc> check(const Stroke& stroke)
{
    const std::size_t count = stroke.points.size();
    if (count < 5 || count > 1024 || !std::ranges::all_of(stroke.points, on_grid)
        || (stroke.triangle && !std::ranges::all_of(*stroke.triangle, on_grid)))
        return std::nullopt;
    // This comes before any look at the shape, so a stroke that would stay raw is also "waiting"
    // until the pen has rested.
    if (stroke.held_ms < rest_ms)
        return Arc{"waiting"};

    std::vector<Vector> points;
    // Only repeats in a row are dropped. Five equal points pass the count above but leave one
    // here, and so stay raw.
    std::ranges::unique_copy(stroke.points, std::back_inserter(points));
    const Arc raw{"raw"};
    if (points.size() < 3)
        return raw;
    const auto marked = stroke.triangle ? angle(points, *stroke.triangle) : std::nullopt;
    return marked ? marked : free_arc(points).value_or(raw);
}

const records::Description<Stroke>& Stroke::description()
{
    static const auto fields = records::Description<Stroke>{records::field<&Stroke::points>("points"),
                                                            records::field<&Stroke::triangle>("triangle"),
                                                            records::field<&Stroke::held_ms>("held_ms")}
                                   .closed()
                                   .alsoListed();
    return fields;
}

const records::Description<Field>& Field::description()
{
    static const records::Description<Field> fields{records::field<&Field::unit>("unit"),
                                                    records::nullable<&Field::value>("value")};
    return fields;
}

const records::Description<Arc>& Arc::description()
{
    static const records::Description<Arc> fields{
        records::field<&Arc::state>("state"),   records::field<&Arc::center>("center"),
        records::field<&Arc::radius>("radius"), records::field<&Arc::start>("start"),
        records::field<&Arc::end>("end"),       records::field<&Arc::sweep>("sweep"),
        records::field<&Arc::vertex>("vertex"), records::field<&Arc::field>("field"),
        records::field<&Arc::hint>("hint"),
    };
    return fields;
}

} // namespace assignments::subjects::arc
