/*
 * Turns a formula into the strokes of a pen. line() walks through the signs from left to right,
 * writes dots and commas itself, and for any other sign takes the drawing, scales it by place()
 * and has drawn() bend it and set points along it. The same seed gives the same random sequence,
 * so a line can be repeated.
 */
#include "tests/realtime/assignments/Handwriting.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace handwriting {

using assignments::subjects::box_of;
using assignments::subjects::Point;
using assignments::subjects::hand::drawings;

namespace {

constexpr int steps = 6; // points on each line of a drawing

const Glyph& drawing(char label)
{
    // The label must be one of drawings(), since the iterator is dereferenced at once.
    return std::ranges::find(drawings(), label, &assignments::subjects::hand::Drawing::label)->strokes;
}

/// Where a sign stands: its height and its upper edge, both in heights of a digit.
struct Place {
    // Heights below 0.3 make line() choose the size in another way.
    double height;
    // Counted downwards, so brackets with -0.1 begin above the digits.
    double top;
};

Place place(char label)
{
    switch (label) {
    case '-': return {0, 0.5};
    case '=': return {0.2, 0.4};
    case '+': return {0.5, 0.25};
    case '(':
    case ')': return {1.2, -0.1};
    case 'a':
    case 'c':
    case 'm':
    case 's':
    case 'v':
    case 'x':
    case 'z': return {0.6, 0.4};
    case 'y': return {0.9, 0.4};
    default: return {1, 0};
    }
}

} // namespace

Glyph drawn(const Glyph& drawing, double height, double x, double y, const Hand& hand, std::mt19937& random)
{
    std::normal_distribution<double> stray(0, hand.jitter);
    const double lean = std::tan(hand.slant * std::numbers::pi / 180);
    const auto put = [&](double across, double down) {
        // The foot, where `down` is 1, stays in place and the top moves most: at 10 degrees and a
        // height of 400, by about 71 to the right.
        const double dx = across * hand.stretch + (1 - down) * lean + stray(random);
        const double dy = down + stray(random);
        return Point{std::uint16_t(std::lround(x + height * dx)), std::uint16_t(std::lround(y + height * dy))};
    };
    Glyph glyph;
    for (const Stroke& stroke : drawing) {
        Stroke& pen = glyph.emplace_back();
        // Only the first segment begins at k = 0, as later ones would repeat the corner they
        // share. Three corners thus give 13 points.
        for (std::size_t i = 1; i < stroke.size(); ++i)
            for (int k = i == 1 ? 0 : 1; k <= steps; ++k)
                pen.push_back(put((stroke[i - 1].x + double(stroke[i].x - stroke[i - 1].x) * k / steps) / 100,
                                  (stroke[i - 1].y + double(stroke[i].y - stroke[i - 1].y) * k / steps) / 100));
    }
    return glyph;
}

std::vector<Stroke> line(std::string_view formula, double height, double x, double y, const Hand& hand, unsigned seed)
{
    std::mt19937 random(seed);
    std::vector<Stroke> strokes;
    bool raised = false;
    for (const char sign : formula) {
        if (sign == '^') {
            raised = true;
            continue;
        }
        if (sign == '.' || sign == ',' || sign == '*') {
            const double top = y + height * (sign == '*' ? 0.5 : 0.97);
            const double size = sign == ',' ? 0.2 * height : 1;
            const auto at = [](double value) { return std::uint16_t(std::lround(value)); };
            strokes.push_back({{at(x + size / 2), at(top)}, {at(x), at(top + size)}});
            x += size / 2 + 0.2 * height;
            continue;
        }
        const auto [share, top] = place(sign);
        // "-" and "=" have no height of their own: they are half as wide as a digit is high.
        const double size = height * (raised ? 0.45 : share < 0.3 ? 0.5 : share);
        // A raised sign is 0.45 high and begins 0.2 above the line: at a height of 400 it reaches
        // from 80 above y to 100 below it.
        const Glyph glyph = drawn(drawing(sign), size, x, y + height * (raised ? -0.2 : top), hand, random);
        strokes.insert(strokes.end(), glyph.begin(), glyph.end());
        // Measured on the finished glyph, so lean and stretch are already part of where the next
        // sign begins.
        x = box_of(glyph).right + 0.2 * height;
        raised = false;
    }
    return strokes;
}

} // namespace handwriting
