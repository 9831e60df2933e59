/*
 * Recognizes the digits 1, 2, 3, 4 and 9 by measuring their strokes, and tests strokes for three
 * other shapes. The digit rules check the ratio of width to height first, then stretch the glyph
 * to a unit box in which y grows downwards and each path starts at its upper end; they rely on
 * that direction. Rules that need true proportions multiply x by the ratio again. The three shape
 * tests work on the raw grid points instead. No state is kept between calls.
 */
#include "realtime/assignments/subjects/hand/Shapes.h"

#include <algorithm>
#include <cmath>
#include <iterator>

namespace assignments::subjects::hand::shapes {

namespace {

/// A point within the glyph's box, from 0 to 1 on both axes.
struct Place {
    double x;
    double y;
};
using Path = std::vector<Place>;
using Piece = std::span<const Place>;

double distance(Place a, Place b) { return std::hypot(a.x - b.x, a.y - b.y); }
// Twice the signed area of the triangle origin, a, b. Divided by the length from origin to b it
// gives the distance of a from that line; added up around a loop it gives twice the loop's area.
double cross(Place origin, Place a, Place b)
{
    return (a.x - origin.x) * (b.y - origin.y) - (a.y - origin.y) * (b.x - origin.x);
}

/// The glyph's strokes in its box, each running downwards.
std::vector<Path> normalized(std::span<const Stroke> glyph, Box box)
{
    // The box needs a width and a height above zero, which the callers ensure by their limits on
    // the ratio. No stroke may be empty, as its first and last points are compared below.
    std::vector<Path> paths;
    for (const Stroke& stroke : glyph) {
        Path& path = paths.emplace_back();
        for (const Point point : stroke)
            path.push_back({double(point.x - box.left) / box.width(), double(point.y - box.top) / box.height()});
        // A "1" drawn from its foot upwards thus passes the same rules. A stroke whose ends are
        // equally high keeps its direction.
        if (path.front().y > path.back().y)
            std::ranges::reverse(path);
    }
    return paths;
}

double length(Piece piece)
{
    double sum = 0;
    for (std::size_t i = 1; i < piece.size(); ++i)
        sum += distance(piece[i - 1], piece[i]);
    return sum;
}

/// How far a piece leads in each direction, all its steps added up.
struct Travel {
    double up = 0;
    double down = 0;
    double left = 0;
    double right = 0;
};

Travel travel(Piece piece)
{
    // Opposite steps don't cancel out: going down 0.5, up 0.1 and down 0.3 gives 0.8 down and 0.1
    // up.
    Travel sum;
    for (std::size_t i = 1; i < piece.size(); ++i) {
        const double dx = piece[i].x - piece[i - 1].x;
        const double dy = piece[i].y - piece[i - 1].y;
        (dx < 0 ? sum.left : sum.right) += std::abs(dx);
        (dy < 0 ? sum.up : sum.down) += std::abs(dy);
    }
    return sum;
}

/// Whether no point of a piece lies farther than this from the line between its ends. Distances are measured in
/// heights of the glyph; `ratio` is its width in heights.
bool keeps_to_line(Piece piece, double ratio, double farthest)
{
    const Place a = piece.front();
    const Place b = piece.back();
    // If the ends coincide, the chord is zero and the quotient below is not a number. The
    // comparison then fails, so such a piece doesn't count as a line.
    const double chord = std::hypot(ratio * (b.x - a.x), b.y - a.y);
    return std::ranges::all_of(piece, [&](Place p) { return std::abs(ratio * cross(a, p, b)) / chord < farthest; });
}

/// "1": from the left up to the top, then down in one line.
bool is_one(const Path& path, double ratio)
{
    const auto top = std::ranges::min_element(path, {}, &Place::y);
    const Place first = path.front();
    const Place last = path.back();
    const double reach = ratio * (top->x - first.x);
    // The up-stroke may not be too flat: with a reach of 0.5 it has to start at least 0.24 below
    // the top.
    if (first.y < 0.12 || first.y > 0.55 || reach < 0.1 || reach > 0.68 || first.y < 0.48 * reach || last.y < 0.96)
        return false;
    // Negative where the foot lies left of the tip. A reach below 0.38 leaves room for more slant,
    // down to -0.58 instead of -0.49.
    const double lean = ratio * (last.x - top->x);
    if (lean < (reach < 0.38 ? -0.58 : -0.49) || lean > 0.24)
        return false;

    const Piece up(path.begin(), top + 1);
    const Piece down(top, path.end());
    if (!keeps_to_line(up, ratio, 0.074) || !keeps_to_line(down, ratio, 0.11))
        return false;
    const Travel detour = travel(up);
    return travel(down).up < 0.06 && detour.down + ratio * detour.left < 0.09;
}

/// Whether a stroke comes back to its start in the upper half, around a loop worth the name.
bool closes_above(const Path& path)
{
    const Place start = path.front();
    double lowest = start.y;
    double left = start.x;
    double right = start.x;
    // Twice the signed area swept from the start, so the limit of 0.085 means about 4 percent of
    // the box. Its absolute value is compared, so the loop may run either way round.
    double area = 0;
    for (std::size_t i = 1; i < path.size(); ++i) {
        const Place at = path[i];
        if (at.y > 0.56)
            return false;
        lowest = std::max(lowest, at.y);
        left = std::min(left, at.x);
        right = std::max(right, at.x);
        area += cross(start, path[i - 1], at);
        // The first return to the start decides, and the tail of a "9" in one stroke is not looked
        // at. The minimum sizes keep the first few points, still close to the start, from counting
        // as a return.
        if (lowest >= 0.15 && right > 0.7 && right - left > 0.32 && std::abs(area) > 0.085
            && distance(at, start) < 0.16)
            return true;
    }
    return false;
}

/// Whether a tail drawn as a stroke of its own hangs on the loop's right side.
bool hangs_on(const Path& tail, const Path& loop, double ratio)
{
    const Place start = tail.front();
    const bool touches =
        std::ranges::any_of(loop, [&](Place p) { return std::hypot(ratio * (p.x - start.x), p.y - start.y) <= 0.1; });
    const bool above = std::ranges::all_of(loop, [](Place p) { return p.y <= 0.56; });
    return touches && above && start.x >= 0.6 && length(tail) <= 2.35;
}

/// "9": a loop above and a tail that leads from its right side down to the line.
bool is_nine(std::span<const Path> paths, double ratio)
{
    // Of two strokes, the one that ends higher is the loop; a single one is both.
    const bool tail_first = paths.back().back().y < paths.front().back().y;
    // With a single stroke the comparison above is false, and both names refer to the same path.
    const Path& loop = tail_first ? paths.back() : paths.front();
    const Path& tail = tail_first ? paths.front() : paths.back();
    if (tail.back().y < 0.65 || tail.front().y > 0.43 || !closes_above(loop))
        return false;
    if (paths.size() == 2 && !hangs_on(tail, loop, ratio))
        return false;

    // Measured from the depth that the loop may not pass. From here on a hook may still rise by
    // 0.39, but lead right by no more than 0.25.
    const auto low = std::ranges::find_if(tail, [](Place p) { return p.y >= 0.56; });
    if (low == tail.end() || low->x < 0.53)
        return false;
    const Travel end = travel({low, tail.end()});
    return end.up <= 0.39 && end.right <= 0.25 && length(tail) <= 5.8;
}

/// "4": a bent stroke, down and then right along the cross bar, and a stem through the bar.
bool is_four(const Path& bent, const Path& stem)
{
    const Place top = stem.front();
    const Place foot = stem.back();
    const Place start = bent.front();
    // The other heights depend on the bar's. For a bar at 0.6, the stem has to start no deeper
    // than 0.5 and end no higher than 0.74, and the bent stroke has to start no deeper than 0.33.
    const double bar = bent.back().y;
    if (top.x < 0.3 || top.x > 0.82 || foot.y < bar + 0.14 || std::abs(top.x - foot.x) > 0.17 || top.y > bar - 0.1)
        return false;
    if (bar < 0.34 || bar > 0.79 || start.y > bar - 0.27 || start.x > 0.43 || bent.back().x < 0.94
        || length(bent) > 2.25)
        return false;

    const auto beside_bar = [&](Place p, double most) { return std::abs(p.y - bar) < most; };
    // Together with the next test this demands an "L": a point at the left edge near the bar's
    // height, and none that is both right of 0.21 and away from the bar.
    const bool corner = std::ranges::any_of(bent, [&](Place p) { return p.x < 0.08 && beside_bar(p, 0.1); });
    const bool two_arms = std::ranges::all_of(bent, [&](Place p) { return p.x < 0.21 || beside_bar(p, 0.12); });
    const auto meets_stem = [&](Place from, Place to) {
        return from.x <= top.x && top.x <= to.x && beside_bar(from, 0.12);
    };
    // adjacent_find looks at each two points that follow one another.
    return corner && two_arms && std::ranges::adjacent_find(bent, meets_stem) != bent.end();
}

/// "4" of three straight strokes: down to the left, the bar, the stem.
bool is_open_four(std::vector<Path> paths)
{
    // Sorted by their left ends, the slant and the bar come before the stem, in either order; the
    // wider one is the bar. There have to be three paths.
    std::ranges::stable_sort(paths, {}, [](const Path& path) { return std::min(path.front().x, path.back().x); });
    const auto wide = [](const Path& path) { return std::abs(path.front().x - path.back().x) > 0.8; };
    if (!wide(paths[0]) && !wide(paths[1]))
        return false;
    Path& bar = wide(paths[0]) ? paths[0] : paths[1];
    Path& bent = wide(paths[0]) ? paths[1] : paths[0];
    // normalized() settles only up and down, so a nearly level bar may still run to the left.
    if (bar.back().x < bar.front().x)
        std::ranges::reverse(bar);
    if (distance(bent.back(), bar.front()) > 0.1)
        return false;
    bent.insert(bent.end(), bar.begin(), bar.end());
    return is_four(bent, paths[2]);
}

bool curved(Piece piece)
{
    // No division here, so a long chord needs less bulge: 0.05 off a chord of 0.5 is just the
    // limit. Where the ends coincide the product is 0, and the piece counts as not curved.
    return std::ranges::any_of(piece, [&](Place p) { return std::abs(cross(piece.front(), p, piece.back())) > 0.025; });
}

/// Where the upper arch of a "3" reaches farthest to the right before it turns back.
Path::const_iterator upper_bulge(const Path& path)
{
    // The scan stops below 0.46 or once the path has come back by more than 0.12, at x below 0.78
    // for a bulge at 0.9. If nothing lies right of the start, the result is the start, which
    // is_three() refuses.
    auto bulge = path.begin();
    for (auto at = bulge; at != path.end() && at->y <= 0.46 && at->x >= bulge->x - 0.12; ++at)
        if (at->x > bulge->x)
            bulge = at;
    return bulge;
}

/// Where the lower arch of a "3" does, or the end.
Path::const_iterator lower_bulge(const Path& path)
{
    auto bulge = path.end();
    for (auto at = path.begin(); at != path.end(); ++at)
        if (at->y >= 0.55 && at->y <= 0.92 && (bulge == path.end() || at->x >= bulge->x))
            bulge = at;
    return bulge;
}

/// "3": two arches open to the left, with a waist between them.
bool is_three(const Path& path)
{
    const Place first = path.front();
    const Place last = path.back();
    if (first.x > 0.72 || first.y > 0.35 || last.x > 0.4 || last.y < 0.62 || length(path) > 4.2)
        return false;

    const auto upper = upper_bulge(path);
    const auto lower = lower_bulge(path);
    // After this the upper bulge lies before the lower one and both are points of the path, so
    // adding one to either stays within it.
    if (lower == path.end() || upper >= lower || upper == path.begin())
        return false;
    // The waist is measured from the bulge that reaches less: with 0.85 and 0.95 it needs a point
    // left of 0.72.
    const double reach = std::min(upper->x, lower->x);
    if (upper->y < 0.045 || upper->y > 0.36 || upper->x - first.x < 0.24 || lower->x - last.x < 0.42 || reach <= 0.38)
        return false;

    const auto waist = [&](Place p) { return p.y >= 0.25 && p.y <= 0.63 && p.x > 0.12 && reach - p.x > 0.13; };
    // One round arch is enough; the other may be angular.
    return (curved({path.begin(), upper + 1}) || curved({lower, path.end()})) && std::any_of(upper, lower, waist)
           && std::any_of(path.begin(), upper, [](Place p) { return p.y < 0.05; })
           && std::any_of(lower, path.end(), [](Place p) { return p.y > 0.95; })
           && travel({upper, lower + 1}).up < 0.12;
}

/// "2": an arch, a way down to the left, and a foot along the line.
bool is_two(const Path& path)
{
    const Place first = path.front();
    const Place last = path.back();
    if (first.x > 0.48 || first.y > 0.4 || last.x < 0.76 || last.y < 0.72 || length(path) > 3.9)
        return false;

    auto bulge = path.begin();
    for (auto at = path.begin(); at != path.end(); ++at)
        if (at->y <= 0.46 && at->x >= bulge->x)
            bulge = at;
    if (bulge == path.begin() || bulge->x < 0.43 || bulge->x - first.x < 0.25 || bulge->y < 0.09)
        return false;

    // The corner splits the rest of the path: up to it there may be hardly any way right or up,
    // and from it on no point may lie above 0.69.
    const auto corner = std::find_if(bulge, path.end(), [](Place p) { return p.x < 0.09 && p.y > 0.75; });
    if (corner == path.end())
        return false;
    const Travel detour = travel({bulge, corner + 1});
    const auto between = [&](Place p) { return p.y > 0.38 && p.y < 0.73 && p.x > 0.12 && p.x < bulge->x - 0.04; };
    return detour.right + detour.up < 0.15 && std::all_of(corner, path.end(), [](Place p) { return p.y > 0.69; })
           && std::any_of(path.begin(), bulge, [](Place p) { return p.y < 0.05; })
           && std::ranges::any_of(path, between);
}

/// Two strokes as one, where the lower begins or ends at the upper one's end.
std::optional<Path> joined(std::vector<Path> paths)
{
    // The stroke that starts higher keeps its direction; the lower one is turned round if its
    // other end is nearer.
    if (paths[1].front().y < paths[0].front().y)
        std::swap(paths[0], paths[1]);
    Path& upper = paths[0];
    Path& lower = paths[1];
    if (distance(upper.back(), lower.back()) < distance(upper.back(), lower.front()))
        std::ranges::reverse(lower);
    if (distance(upper.back(), lower.front()) > 0.12)
        return std::nullopt;
    upper.insert(upper.end(), lower.begin(), lower.end());
    return upper;
}

} // namespace

std::optional<char> distinctive(std::span<const Stroke> glyph)
{
    const Box box = box_of(glyph);
    // Without height this is infinite or not a number. The negated condition refuses both, and the
    // lower limit refuses a glyph without width, so normalized() doesn't divide by zero.
    const double ratio = double(box.width()) / box.height();
    if (!(ratio >= 0.1 && ratio <= 1.05))
        return std::nullopt;
    const auto paths = normalized(glyph, box);
    if (paths.size() == 1 && is_one(paths.front(), ratio))
        return '1';
    if (ratio >= 0.28 && is_nine(paths, ratio))
        return '9';
    return std::nullopt;
}

std::optional<char> feature(std::span<const Stroke> glyph)
{
    const Box box = box_of(glyph);
    const double ratio = double(box.width()) / box.height();
    if (!(ratio >= 0.38 && ratio <= 2.15))
        return std::nullopt;
    auto paths = normalized(glyph, box);
    if (paths.size() == 3) {
        // Three strokes can only become a "4"; they are not joined for the other digits.
        const bool lines = std::ranges::all_of(glyph, [](const Stroke& stroke) { return straight(stroke); });
        return lines && is_open_four(std::move(paths)) ? std::optional('4') : std::nullopt;
    }
    if (paths.size() == 2) {
        if ((straight(glyph[0]) && is_four(paths[1], paths[0])) || (straight(glyph[1]) && is_four(paths[0], paths[1])))
            return '4';
        const auto path = joined(std::move(paths));
        if (!path)
            return std::nullopt;
        paths = {*path};
    }
    // No path passes both rules: a "3" ends at 0.4 or further left, a "2" at 0.76 or further
    // right.
    if (is_three(paths.front()))
        return '3';
    if (is_two(paths.front()))
        return '2';
    return std::nullopt;
}

bool crosses(std::span<const Stroke> glyph)
{
    const auto crossed = [](const Stroke& tall, const Stroke& other) {
        const Box box = box_of(tall);
        // Tall means at least twice as high as wide. A stroke without height is refused first,
        // because a dot, with 0 on both sides, would pass the second test.
        if (box.height() == 0 || box.height() / 2 < box.width())
            return false;
        const int middle = (box.left + box.right) / 2;
        const double margin = 0.07 * box.height();
        const auto within = [&](Point from, Point to) {
            if (from.x == to.x || middle < std::min(from.x, to.x) || middle > std::max(from.x, to.x))
                return false;
            // The height at which the step meets the tall stroke's middle. From (40, 200) to (60,
            // 220) with the middle at 50 it is 200 + 20 * 10 / 20 = 210. Upright steps are skipped
            // above, as they would divide by zero.
            const double y = from.y + double(to.y - from.y) * (middle - from.x) / (to.x - from.x);
            return box.top + margin < y && y < box.bottom - margin;
        };
        return std::ranges::adjacent_find(other, within) != other.end();
    };
    return crossed(glyph[0], glyph[1]) || crossed(glyph[1], glyph[0]);
}

bool zigzag(Stroke stroke)
{
    if (stroke.back().y < stroke.front().y)
        std::ranges::reverse(stroke);
    const auto leftwards = [](Point from, Point to) { return to.x < from.x; };
    // The point where the first step to the left begins, which is the upper right corner.
    const auto right = std::ranges::adjacent_find(stroke, leftwards);
    const auto back =
        std::adjacent_find(stroke.rbegin(), stroke.rend(), [&](Point to, Point from) { return leftwards(from, to); });
    if (right == stroke.end() || back == stroke.rbegin())
        return false;

    // The search from the end found the later point of the last step to the left. base() lies one
    // past it, so one step back gives the lower left corner.
    const auto left = std::prev(back.base());
    // In whole numbers, a piece 100 wide may differ by 12 in height. It also has to lead right, so
    // a stroke that begins leftwards fails before its pieces are tested.
    const auto level = [](Point from, Point to) {
        return from.x < to.x && std::abs(to.y - from.y) <= (to.x - from.x) / 8;
    };
    return level(stroke.front(), *right) && level(*left, stroke.back()) && straight({stroke.begin(), right + 1})
           && straight({right, left + 1}) && straight({left, stroke.end()});
}

bool chevrons(std::span<const Point> stroke)
{
    // Where the pieces begin. The x values 0, 5, 2, 6, 1 turn at the indices 1, 2 and 3, which
    // gives {0, 1, 2, 3}; the last index, added later, closes the fourth piece.
    std::vector<std::size_t> ends{0};
    bool rightwards = true;
    for (std::size_t i = 1; i < stroke.size(); ++i) {
        if (stroke[i].x == stroke[i - 1].x || (stroke[i].x > stroke[i - 1].x) == rightwards)
            continue;
        // A stroke that starts leftwards enters 0 a second time. Its first piece is then empty,
        // and it is refused below.
        ends.push_back(i - 1);
        rightwards = !rightwards;
    }
    if (ends.size() != 4)
        return false;
    ends.push_back(stroke.size() - 1);
    for (std::size_t i = 1; i < ends.size(); ++i) {
        const auto piece = stroke.subspan(ends[i - 1], ends[i] - ends[i - 1]);
        if (piece.empty() || !straight(piece))
            return false;
    }
    return true;
}

} // namespace assignments::subjects::hand::shapes
