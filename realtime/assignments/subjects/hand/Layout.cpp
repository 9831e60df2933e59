#include "realtime/assignments/subjects/hand/Layout.h"

#include <algorithm>
#include <cmath>

namespace assignments::subjects::hand::layout {

namespace {

/// One straight piece of a stroke, from its higher to its lower end.
struct Segment {
    Point top;
    Point bottom;

    Segment(Point a, Point b) : top(a.y <= b.y ? a : b), bottom(a.y <= b.y ? b : a) {}

    /// Where it crosses a height. A level segment is met at its left and at its right end.
    std::pair<double, double> across(int y) const
    {
        if (top.y == bottom.y)
            return std::minmax({double(top.x), double(bottom.x)});
        const double x = top.x + double(bottom.x - top.x) * (y - top.y) / (bottom.y - top.y);
        return {x, x};
    }
};

/// Whether a stroke stays left of another at every height that both reach, and there is such a height.
bool left_of(const Stroke& left, const Stroke& right)
{
    bool met = false;
    for (std::size_t i = 1; i < left.size(); ++i)
        for (std::size_t k = 1; k < right.size(); ++k) {
            const Segment a(left[i - 1], left[i]);
            const Segment b(right[k - 1], right[k]);
            const int from = std::max(a.top.y, b.top.y);
            const int to = std::min(a.bottom.y, b.bottom.y);
            if (from > to)
                continue;
            met = true;
            for (const int y : {from, to})
                if (a.across(y).second >= b.across(y).first)
                    return false;
        }
    return met;
}

/// Whether two digits stand side by side on one line, overlapping only as far as close writing does.
bool side_by_side(std::span<const Stroke> left, std::span<const Stroke> right)
{
    const Box a = box_of(left);
    const Box b = box_of(right);
    const int height = std::min(a.height(), b.height());
    const int overlap = a.right - b.left;
    if (a.right >= b.right || a.left >= b.left || height < 8 || overlap > height / 3)
        return false;
    if (overlap > height / 8 && (left.size() > 1 || right.size() > 1 || !left_of(left.front(), right.front())))
        return false;
    return std::abs(b.top - a.top) <= height / 4 && std::abs(b.bottom - a.bottom) <= height / 5;
}

} // namespace

std::vector<Glyph> group(std::vector<Stroke> strokes)
{
    std::ranges::stable_sort(strokes, {}, [](const Stroke& stroke) { return box_of(stroke).left; });
    std::vector<Glyph> groups;
    int right = 0;
    for (Stroke& stroke : strokes) {
        const Box box = box_of(stroke);
        if (groups.empty() || box.left > right)
            groups.emplace_back();
        right = groups.back().empty() ? box.right : std::max(right, box.right);
        groups.back().push_back(std::move(stroke));
    }

    std::vector<Glyph> glyphs;
    for (Glyph& group : groups) {
        const bool one_glyph = group.size() == 1 || (group.size() <= 3 && identify(group));
        auto digits = one_glyph ? std::nullopt : split_digits(group);
        if (digits)
            std::ranges::move(*digits, std::back_inserter(glyphs));
        else
            glyphs.push_back(std::move(group));
    }
    return glyphs;
}

std::optional<std::vector<Glyph>> split_digits(std::span<const Stroke> strokes)
{
    std::vector<Glyph> digits;
    while (!strokes.empty()) {
        std::size_t count = std::min<std::size_t>(strokes.size(), 2);
        while (count > 0 && !is_digit(identify(strokes.first(count))))
            --count;
        const auto digit = strokes.first(count);
        if (digit.empty() || (!digits.empty() && !side_by_side(digits.back(), digit)))
            return std::nullopt;
        digits.emplace_back(digit.begin(), digit.end());
        strokes = strokes.subspan(count);
    }
    return digits;
}

bool is_raised(Box digit, Box base)
{
    const int half = base.height() / 2;
    if (digit.height() >= base.height())
        return false;
    if (digit.bottom <= base.top + half)
        return base.top <= digit.bottom + half;
    return digit.top < base.top && digit.height() <= half && digit.bottom <= base.top + 3 * base.height() / 5;
}

std::optional<char> contextual(std::span<const Glyph> glyphs, std::span<const std::optional<char>> labels,
                               std::size_t index)
{
    const auto label = labels[index];
    if (!label)
        return std::nullopt;
    const Box box = box_of(glyphs[index]);
    // A power says nothing of the line on which a minus stands; its base does.
    const auto is_power = [&](std::size_t i) {
        return i > 0 && i < index && is_digit(labels[i]) && ends_factor(labels[i - 1])
               && is_raised(box_of(glyphs[i]), box_of(glyphs[i - 1]));
    };
    const std::size_t left = label == '-' && is_power(index - 1) ? index - 2 : index - 1;
    for (const std::size_t next : {left, index + 1}) {
        if (next >= glyphs.size() || !is_digit(labels[next]))
            continue;
        const Box digit = box_of(glyphs[next]);
        const bool tiny = 3 * box.height() < digit.height();
        // A tiny digit can only be a power: after its base, in the upper half.
        const bool power =
            next < index && digit.top + digit.height() / 2 >= box.bottom && box.height() >= digit.height() / 5;
        const int off_middle = std::abs((box.top + box.bottom) - (digit.top + digit.bottom));
        if (label == '-' && (box.width() < digit.height() / 5 || off_middle > 2 * digit.height() / 3))
            return '?';
        if (tiny && (label == '/' || (is_digit(label) && !power)))
            return '?';
    }
    return label;
}

} // namespace assignments::subjects::hand::layout
