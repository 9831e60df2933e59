#include "realtime/assignments/subjects/hand/Glyphs.h"

#include "realtime/assignments/subjects/hand/Shapes.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>

namespace assignments::subjects::hand {

namespace {

struct Place {
    double x;
    double y;
};

/// Points at equal distances along a stroke, measured in sizes of its glyph.
using Trace = std::array<Place, 16>;

std::optional<Trace> trace(const Stroke& stroke, Box box)
{
    const int size = std::max(box.width(), box.height());
    std::vector<double> travelled{0};
    for (std::size_t i = 1; i < stroke.size(); ++i)
        travelled.push_back(travelled.back()
                            + std::hypot(stroke[i].x - stroke[i - 1].x, stroke[i].y - stroke[i - 1].y));
    const double length = travelled.back();
    if (length < 4 || length > 6.0 * size)
        return std::nullopt;

    Trace trace;
    for (std::size_t k = 0; k < trace.size(); ++k) {
        const double wanted = length * (k + 0.5) / trace.size();
        const auto next = std::ranges::lower_bound(travelled, wanted) - travelled.begin();
        const Point from = stroke[next - 1];
        const Point to = stroke[next];
        const double way = (wanted - travelled[next - 1]) / (travelled[next] - travelled[next - 1]);
        trace[k] = {(from.x + (to.x - from.x) * way - box.left) / size,
                    (from.y + (to.y - from.y) * way - box.top) / size};
    }
    return trace;
}

/// The traces of all strokes, or nothing for a glyph too small or too tangled to be read.
std::optional<std::vector<Trace>> sample(std::span<const Stroke> glyph)
{
    const Box box = box_of(glyph);
    if (std::max(box.width(), box.height()) < 8)
        return std::nullopt;
    std::vector<Trace> traces;
    for (const Stroke& stroke : glyph) {
        const auto traced = trace(stroke, box);
        if (!traced)
            return std::nullopt;
        traces.push_back(*traced);
    }
    return traces;
}

struct Template {
    char label;
    std::vector<Trace> traces;
    double penalty; ///< for a width other than that of the drawing
};

/// A drawing made so many tenths as wide.
Template template_of(const Drawing& drawing, int width)
{
    Glyph glyph = drawing.strokes;
    for (Stroke& stroke : glyph)
        for (Point& point : stroke)
            point = {std::uint16_t(point.x * width), std::uint16_t(point.y * 10)};
    return {drawing.label, sample(glyph).value(), std::abs(width - 10) * 0.005};
}

const std::vector<Template>& templates()
{
    static const std::vector<Template> all = [] {
        std::vector<Template> built;
        for (const Drawing& drawing : drawings()) {
            const bool varies = drawing.label == 's' || (is_digit(drawing.label) && drawing.label != '1');
            for (const int width : {10, 8, 12, 14, 16})
                if (width == 10 || varies)
                    built.push_back(template_of(drawing, width));
        }
        return built;
    }();
    return all;
}

/// The mean distance between two traces, the first one starting `shift` points later. People begin a stroke at either
/// end, so the better direction counts.
double apart(const Trace& drawn, const Trace& known, std::size_t shift = 0)
{
    double forwards = 0;
    double backwards = 0;
    for (std::size_t i = 0; i < drawn.size(); ++i) {
        const Place at = drawn[(i + shift) % drawn.size()];
        const Place ahead = known[i];
        const Place behind = known[known.size() - 1 - i];
        forwards += std::hypot(at.x - ahead.x, at.y - ahead.y);
        backwards += std::hypot(at.x - behind.x, at.y - behind.y);
    }
    return std::min(forwards, backwards) / drawn.size();
}

/// A loop may begin anywhere.
double apart_as_loops(const Trace& drawn, const Trace& known)
{
    double best = std::numeric_limits<double>::infinity();
    for (std::size_t shift = 0; shift < drawn.size(); ++shift)
        best = std::min(best, apart(drawn, known, shift));
    return best;
}

/// The strokes of a glyph may come in any order.
double apart(const std::vector<Trace>& drawn, const std::vector<Trace>& known)
{
    double best = std::numeric_limits<double>::infinity();
    for (std::size_t first = 0; first < drawn.size(); ++first) {
        double sum = 0;
        for (std::size_t i = 0; i < drawn.size(); ++i)
            sum += apart(drawn[i], known[(first + i) % known.size()]);
        best = std::min(best, sum / drawn.size());
    }
    return best;
}

/// What the outline of a glyph of one stroke tells beside its trace.
struct Outline {
    bool loop = false;         ///< it ends where it began
    bool four_corners = false; ///< it reaches every corner of its box
    bool top_bar = false;      ///< it runs along the upper edge
};

Outline outline(std::span<const Stroke> glyph)
{
    if (glyph.size() > 1)
        return {};
    const Box box = box_of(glyph);
    const Stroke& stroke = glyph.front();
    const auto reaches = [&](int x, int y) {
        return std::ranges::any_of(stroke, [&](Point point) {
            return 12 * std::abs(point.x - x) <= box.width() && 12 * std::abs(point.y - y) <= box.height();
        });
    };
    const bool upper_left = std::ranges::any_of(stroke, [&](Point point) {
        return 3 * (point.x - box.left) <= box.width() && 8 * (point.y - box.top) <= box.height();
    });
    const bool upper_right = reaches(box.right, box.top);
    const Point start = stroke.front();
    const Point end = stroke.back();
    return {.loop = std::max(std::abs(start.x - end.x), std::abs(start.y - end.y))
                    <= std::max(box.width(), box.height()) / 5,
            .four_corners = upper_right && reaches(box.left, box.top) && reaches(box.left, box.bottom)
                            && reaches(box.right, box.bottom),
            .top_bar = upper_left && upper_right};
}

double score(const std::vector<Trace>& drawn, const Template& known, Outline outline)
{
    if (outline.loop && (known.label == '0' || known.label == '8'))
        return apart_as_loops(drawn.front(), known.traces.front()) + known.penalty;
    double score = apart(drawn, known.traces) + known.penalty;
    // "5" and "s" differ in little but the bar on top.
    if (drawn.size() == 1 && known.label == (outline.top_bar ? 's' : '5'))
        score += 0.035;
    return score;
}

struct Match {
    char label; ///< of the template that comes closest
    bool clear; ///< whether it comes close, and no other label nearly as close
};

std::optional<Match> match(const std::vector<Trace>& drawn, Outline outline)
{
    struct Candidate {
        double score = std::numeric_limits<double>::infinity();
        char label = 0;
    };
    std::vector<Candidate> candidates;
    for (const Template& known : templates())
        if (known.traces.size() == drawn.size() && !(outline.four_corners && known.label == '2'))
            candidates.push_back({score(drawn, known, outline), known.label});
    if (candidates.empty())
        return std::nullopt;

    const Candidate best = *std::ranges::min_element(candidates, {}, &Candidate::score);
    Candidate other;
    for (const Candidate& candidate : candidates)
        if (candidate.label != best.label && candidate.score < other.score)
            other = candidate;
    return Match{best.label, best.score < 0.16 && other.score > best.score + 0.04};
}

/// Whether a bracket bulges to its outer side.
bool bulges(const Stroke& stroke, char bracket)
{
    const Box box = box_of(stroke);
    const int depth = bracket == ')' ? box.right - std::max(stroke.front().x, stroke.back().x)
                                     : std::min(stroke.front().x, stroke.back().x) - box.left;
    return depth > 0 && 12 * depth >= box.height();
}

/// Whether the glyph has what makes this symbol, beyond its likeness to a template.
bool plausible(std::span<const Stroke> glyph, char label)
{
    switch (label) {
    case '2': return glyph.size() > 1 || !shapes::zigzag(glyph.front());
    case '3': return !shapes::chevrons(glyph.front());
    case '4': return shapes::crosses(glyph);
    case '(':
    case ')': return bulges(glyph.front(), label);
    default: return true;
    }
}

} // namespace

std::optional<char> identify(std::span<const Stroke> glyph)
{
    const auto drawn = sample(glyph);
    if (!drawn)
        return std::nullopt;
    if (glyph.size() == 3)
        return shapes::feature(glyph);

    const Box box = box_of(glyph);
    if (glyph.size() == 1 && box.width() <= box.height() / 16 && straight(glyph.front()))
        return '1';
    const Outline seen = outline(glyph);
    if (!seen.loop)
        if (const auto label = shapes::distinctive(glyph))
            return label;
    if (seen.loop && seen.four_corners)
        return std::nullopt;

    const auto best = match(*drawn, seen);
    if (!best || !plausible(glyph, best->label))
        return std::nullopt;
    if (best->clear)
        return best->label;
    return seen.loop || seen.four_corners ? std::nullopt : shapes::feature(glyph);
}

} // namespace assignments::subjects::hand
