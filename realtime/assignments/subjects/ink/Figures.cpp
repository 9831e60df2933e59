/*
 * Names the geometric figure in a drawing and compares a drawing with a reference symbol. For a
 * figure, the strokes are chained into one contour by their nearest ends, and a closed contour is
 * turned to start at a likely corner. It is then tested as a circle and otherwise reduced to its
 * corners, whose number and angles choose the figure. One tolerance, taken from the drawing's
 * size, serves for joining, closing and finding corners; the tolerance in degrees serves only for
 * right angles. For a comparison, both drawings are scaled to the grid first.
 */
#include "realtime/assignments/subjects/ink/Figures.h"

#include "realtime/assignments/subjects/ink/Lines.h"
#include "realtime/assignments/subjects/Strokes.h"

#include <algorithm>

namespace assignments::subjects::ink {

namespace {

using std::numbers::pi;

/// What is wanted, and how far corners may be from right ones.
struct Wanted {
    Target target;
    double tolerance;
};

Figure undecided(std::string feedback) { return {.feedback = std::move(feedback)}; }

Figure recognized(bool correct, std::string shape, std::vector<Point> vertices, std::optional<double> deviation,
                  std::string feedback)
{
    // Rounded to one decimal for the answer only. The callers judge the exact value, so 6.04 is
    // beyond a tolerance of 6 although it is given as 6.
    const auto rounded = deviation ? std::optional(Real{std::round(*deviation * 10) / 10}) : std::nullopt;
    return {correct, std::move(shape), std::move(vertices), rounded, std::move(feedback)};
}

/// Two strokes as one that runs on from the nearest of their ends.
struct Joint {
    double gap;
    std::size_t stroke;
    bool at_start; ///< of the chain
    bool reversed; ///< the stroke begins where it ends
};

std::optional<Joint> nearest_joint(const Stroke& chain, const std::vector<Stroke>& strokes, double tolerance)
{
    // Each stroke is tried with both of its ends at both ends of the chain. Of equal gaps the
    // first one found stays.
    std::optional<Joint> nearest;
    for (std::size_t i = 0; i < strokes.size(); ++i)
        for (const bool at_start : {true, false})
            for (const bool reversed : {false, true}) {
                const Point end = reversed ? strokes[i].back() : strokes[i].front();
                const double gap = way(at_start ? chain.front() : chain.back(), end).length();
                if (gap <= tolerance && (!nearest || gap < nearest->gap))
                    nearest = Joint{gap, i, at_start, reversed};
            }
    return nearest;
}

/// All strokes as one line, or nothing where their ends don't meet.
std::optional<Stroke> joined(std::vector<Stroke> strokes, double tolerance)
{
    if (strokes.size() > 8 || std::ranges::any_of(strokes, [](const Stroke& stroke) { return stroke.size() < 2; }))
        return std::nullopt;
    // There has to be at least one stroke. The chain may grow at both ends, so it doesn't matter
    // which stroke it starts from.
    Stroke chain = std::move(strokes.back());
    strokes.pop_back();
    while (!strokes.empty()) {
        const auto joint = nearest_joint(chain, strokes, tolerance);
        if (!joint)
            return std::nullopt;
        Stroke& next = strokes[joint->stroke];
        // Strokes are only ever appended. If the joint is at the chain's start, the chain is
        // turned round, and the next stroke is turned if its last point is the one that meets.
        if (joint->at_start)
            std::ranges::reverse(chain);
        if (joint->reversed)
            std::ranges::reverse(next);
        chain.insert(chain.end(), next.begin(), next.end());
        // The used stroke goes to the back to be removed. This changes the order of the others,
        // which the search doesn't depend on.
        std::swap(next, strokes.back());
        strokes.pop_back();
    }
    // Ends that meet exactly would otherwise leave the same point twice in a row. Where there is a
    // gap, both points stay and the gap becomes a step of the contour.
    const auto rest = std::ranges::unique(chain);
    chain.erase(rest.begin(), rest.end());
    return chain;
}

auto farthest_from_start(const Stroke& contour)
{
    return farthest(contour, [&](Point point) { return way(contour.front(), point).length(); });
}

/// A closed line from a point at its rim, where a corner is likely, back to the same point.
Stroke from_rim(Stroke contour)
{
    if (contour.back() == contour.front())
        contour.pop_back();
    // The pen may have started in the middle of a side, but the point farthest from there is a
    // corner. A square with sides of 100, begun halfway along its top, is turned to one of the
    // lower corners, about 112 away.
    std::rotate(contour.begin(), contour.begin() + (farthest_from_start(contour) - contour.begin()), contour.end());
    contour.push_back(contour.front());
    return contour;
}

bool is_circle(const Stroke& contour, const Box& box)
{
    // The mean of half the width and half the height. A box of 220 by 200 gives 105, and its sides
    // may differ by 21, so it passes.
    const double radius = (box.width() + box.height()) * 0.25;
    if (contour.size() <= 8 || radius < shortest || std::abs(box.width() - box.height()) > 0.2 * radius)
        return false;

    const Vector center{box.left + box.width() / 2.0, box.top + box.height() / 2.0};
    const auto from_center = [&](Point point) { return Vector{double(point.x), double(point.y)} - center; };
    double last = from_center(contour.front()).angle();
    double turned = 0;
    double moved = 0;
    for (const Point point : contour) {
        const Vector arm = from_center(point);
        const double step = shorter(arm.angle() - std::exchange(last, arm.angle()));
        // A square fails here: with half a side as the radius, its corners lie at about 1.41
        // radii. The limit on the step refuses contours with wide gaps between their points.
        if (std::abs(arm.length() - radius) > 0.09 * radius || std::abs(step) > 2 * pi / 7)
            return false;
        turned += step;
        moved += std::abs(step);
    }
    // The contour has to end at its first point, as from_rim() leaves it, so one round turns by 2
    // pi up to rounding. Going back counts twice in the way moved, once there and once again
    // forwards, which leaves less than an eighth of a turn for it.
    return std::abs(std::abs(turned) - 2 * pi) <= 0.01 && moved < 2.5 * pi;
}

Figure circle(Target target)
{
    const bool correct = target == Target::circle;
    return {.correct = correct,
            .shape = "circle",
            .feedback = correct ? "Ein geschlossener Kreis ist erkennbar."
                                : "Die Kontur ist rund. Prüfe, welche Ecken die Aufgabe verlangt."};
}

/// The ends of all straight runs; those of a closed line end where they begin. Nothing where it isn't made of such
/// runs.
std::optional<std::vector<Point>> corners_of(const Stroke& contour, bool closed, double tolerance)
{
    constexpr int depth = 4;
    std::vector<Point> found{contour.front()};
    const std::span<const Point> points = contour;
    // A closed contour has no chord between its ends, so it is split at the point farthest from
    // its start and each half is searched alone. The halves share that point. They have to be
    // searched in this order, since both add to the same list.
    const std::size_t half = closed ? farthest_from_start(contour) - contour.begin() : 0;
    const bool made_of_lines = (!closed || corners(points.first(half + 1), found, depth, tolerance))
                               && corners(points.subspan(half), found, depth, tolerance);
    return made_of_lines ? std::optional(std::move(found)) : std::nullopt;
}

Figure open_figure(Wanted wanted, std::vector<Point> corners)
{
    if (corners.size() == 2)
        return recognized(wanted.target == Target::line, "line", std::move(corners), {},
                          "Eine gerade Strecke ist erkennbar.");
    if (corners.size() != 3)
        return undecided("Die Kontur ist offen. Prüfe, ob sich Anfang und Ende treffen sollen.");
    // Measured before the corners are moved into the answer.
    const double deviation = corner_error(corners[0], corners[1], corners[2]);
    if (deviation <= wanted.tolerance)
        return recognized(wanted.target == Target::right_angle, "right_angle", std::move(corners), deviation,
                          "Die beiden Schenkel bilden einen rechten Winkel.");
    return recognized(false, "angle", std::move(corners), deviation, "Prüfe den Winkel zwischen den beiden Schenkeln.");
}

/// How far each corner of a closed figure is from a right one.
std::vector<double> corner_errors(const std::vector<Point>& corners)
{
    std::vector<double> errors;
    for (std::size_t i = 0; i < corners.size(); ++i)
        errors.push_back(
            corner_error(corners[i], corners[(i + 1) % corners.size()], corners[(i + 2) % corners.size()]));
    return errors;
}

Figure triangle(Wanted wanted, std::vector<Point> corners)
{
    // One right corner makes a right triangle, so the smallest error decides. Corners of 88, 46
    // and 46 degrees have errors of 2, 44 and 44. The result holds copies, so the temporary list
    // may go.
    const auto [deviation, widest] = std::ranges::minmax(corner_errors(corners));
    // Such a corner is within 5 degrees of 0 or of 180.
    if (widest >= 85)
        return undecided("Die drei Punkte liegen fast auf einer Geraden.");
    const bool any = wanted.target == Target::triangle;
    const bool right = wanted.target == Target::right_triangle;
    if (deviation <= wanted.tolerance)
        return recognized(any || right, "right_triangle", std::move(corners), deviation,
                          "Drei Seiten und ein rechter Winkel sind erkennbar.");
    return recognized(any, "triangle", std::move(corners), deviation,
                      right ? "Das Dreieck ist geschlossen. Prüfe, wo ein rechter Winkel entstehen soll."
                            : "Ein geschlossenes Dreieck ist erkennbar.");
}

Figure quadrilateral(Wanted wanted, std::vector<Point> corners)
{
    std::vector<double> sides;
    std::vector<double> turns;
    for (std::size_t i = 0; i < 4; ++i) {
        const Vector side = way(corners[i], corners[(i + 1) % 4]);
        sides.push_back(side.length());
        turns.push_back(cross(side, way(corners[(i + 1) % 4], corners[(i + 2) % 4])));
    }
    // The sides of a convex figure all turn the same way, so the smallest and the largest product
    // have the same sign. Crossing sides, a dent or a straight corner make the product zero or
    // negative.
    const auto [left, right] = std::ranges::minmax(turns);
    if (left * right <= 0)
        return undecided("Prüfe, ob sich zwei Seiten kreuzen.");

    // Here the largest error decides, unlike in triangle(), because all four corners have to be
    // right.
    const double deviation = std::ranges::max(corner_errors(corners));
    if (deviation > wanted.tolerance)
        return recognized(false, "quadrilateral", std::move(corners), deviation,
                          "Vier Seiten sind erkennbar. Prüfe die Winkel an den Ecken.");
    const bool any = wanted.target == Target::rectangle;
    const bool square = wanted.target == Target::square;
    const auto [short_side, long_side] = std::ranges::minmax(sides);
    // Sides of 100 and 92 still make a square. A square also answers a task for a rectangle, but
    // not the other way round.
    if (short_side >= 0.92 * long_side)
        return recognized(any || square, "square", std::move(corners), deviation,
                          "Vier etwa gleich lange Seiten und vier rechte Winkel sind erkennbar.");
    return recognized(any, "rectangle", std::move(corners), deviation,
                      square ? "Die Winkel passen. Vergleiche noch die Seitenlängen." : "Ein Rechteck ist erkennbar.");
}

Figure closed_figure(Wanted wanted, std::vector<Point> corners)
{
    corners.pop_back(); // the first one once more
    if (corners.size() == 3)
        return triangle(wanted, std::move(corners));
    if (corners.size() == 4)
        return quadrilateral(wanted, std::move(corners));
    return undecided("Die Kontur ist nicht eindeutig. Bitte von Hand überprüfen.");
}

/// The drawing as large as the grid, or nothing where it can't be judged.
std::optional<std::vector<Stroke>> normalize(std::vector<Stroke> strokes)
{
    if (!strokes::bounded(strokes))
        return std::nullopt;
    const Box box = box_of(strokes);
    const int size = std::max(box.width(), box.height());
    if (size < shortest)
        return std::nullopt;
    // One factor for both axes keeps the proportions: in a box of 200 by 100 the width fills the
    // grid and the height half of it. The drawing moves to the upper left corner, so place and
    // size no longer matter.
    const auto scaled = [&](int offset) { return std::uint16_t(std::lround(offset * double(grid_end) / size)); };
    for (Stroke& stroke : strokes)
        for (Point& point : stroke)
            point = {scaled(point.x - box.left), scaled(point.y - box.top)};
    return strokes;
}

} // namespace

std::optional<Figure> recognize(const InkGeometry& geometry, const Drawing& drawing)
{
    const Wanted wanted{geometry.target, double(geometry.tolerance_deg.value_or(6))};
    // Input that can't be judged at all gives nothing; a drawing that is merely too small or
    // unclear gives a figure with a hint.
    if (!strokes::bounded(drawing.strokes) || wanted.tolerance > 10)
        return std::nullopt;
    const Box box = box_of(drawing.strokes);
    const double diagonal = std::hypot(box.width(), box.height());
    if (diagonal < shortest)
        return undecided("Zeichne die Form etwas größer.");

    // A diagonal of 1000 allows gaps of 35.
    const double tolerance = std::clamp(0.035 * diagonal, 4., 95.);
    auto contour = joined(drawing.strokes, tolerance);
    if (!contour)
        return undecided("Prüfe, ob die Enden der einzelnen Linien zusammentreffen.");
    const bool closed = way(contour->front(), contour->back()).length() <= tolerance;
    // This has to come before the circle test and the search for corners, which both expect a
    // closed contour to end at its first point. It adds no new places, so the box still fits.
    if (closed)
        contour = from_rim(std::move(*contour));
    // Tested before the corners, because a circle isn't made of straight runs and would end as
    // undecided.
    if (closed && is_circle(*contour, box))
        return circle(wanted.target);
    auto corners = corners_of(*contour, closed, tolerance);
    if (!corners)
        return undecided("Die Form ist nicht eindeutig. Prüfe die Linien oder lass die Zeichnung ansehen.");
    return closed ? closed_figure(wanted, std::move(*corners)) : open_figure(wanted, std::move(*corners));
}

std::optional<Comparison> compare(const InkSymbol& wanted, const Drawing& drawing)
{
    const auto reference = normalize(wanted.reference);
    const auto drawn = normalize(drawing.strokes);
    if (!reference || !drawn)
        return std::nullopt;
    // Either way `correct` stays empty: a likeness of contours alone is no verdict on the answer.
    if (strokes::grid_match(*reference, *drawn))
        return Comparison{{}, true, "Die Kontur ähnelt der Vorlage. Bitte die Bedeutung prüfen."};
    return Comparison{{}, false, "Die Konturen weichen voneinander ab. Bitte beide Zeichnungen vergleichen."};
}

const records::Description<InkGeometry>& InkGeometry::description()
{
    // Built on the first call and then shared, so the returned reference stays valid.
    static const records::Closed<InkGeometry> fields{records::field<&InkGeometry::target>("target"),
                                                     records::field<&InkGeometry::tolerance_deg>("tolerance_deg")};
    return fields;
}

const records::Description<Drawing>& Drawing::description()
{
    static const auto fields =
        records::Description<Drawing>{records::field<&Drawing::strokes>("strokes")}.closed().alsoListed();
    return fields;
}

const records::Description<Figure>& Figure::description()
{
    static const records::Description<Figure> fields{
        records::nullable<&Figure::correct>("correct"), records::field<&Figure::shape>("shape"),
        records::field<&Figure::vertices>("vertices"),  records::field<&Figure::deviation_deg>("deviation_deg"),
        records::field<&Figure::feedback>("feedback"),
    };
    return fields;
}

const records::Description<InkSymbol>& InkSymbol::description()
{
    static const records::Closed<InkSymbol> fields{records::field<&InkSymbol::reference>("reference")};
    return fields;
}

const records::Description<Comparison>& Comparison::description()
{
    static const records::Description<Comparison> fields{records::nullable<&Comparison::correct>("correct"),
                                                         records::field<&Comparison::similar>("similar"),
                                                         records::field<&Comparison::feedback>("feedback")};
    return fields;
}

} // namespace assignments::subjects::ink
