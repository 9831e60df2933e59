/*
 * Reads one line of handwriting into text, a list of symbols with their boxes, and the indices of
 * those that stay doubtful. Bare strokes are first gathered into glyphs, while given glyphs are
 * taken as they are; both then go the same way. Each glyph is labelled by its shape alone, then a
 * walk from left to right corrects this by size and place: punctuation first, then the digits
 * beside it, then powers. A doubtful symbol becomes '?' and the reading goes on, but a broken
 * order or line ends it with nothing.
 */
#include "realtime/assignments/subjects/hand/Reading.h"

#include "realtime/assignments/subjects/hand/Layout.h"

#include <algorithm>
#include <cmath>
#include <string_view>

namespace assignments::subjects::hand {

namespace {

/// The glyphs of a line, and for each its box and what its shape alone says.
struct Line {
    // Only a view: the glyphs must outlive the line. The two lists below share its indices.
    std::span<const Glyph> glyphs;
    std::vector<Box> boxes;
    std::vector<std::optional<char>> labels;

    explicit Line(std::span<const Glyph> all) : glyphs(all)
    {
        for (const Glyph& glyph : all) {
            boxes.push_back(box_of(glyph));
            labels.push_back(identify(glyph));
        }
    }
};

/// The room between two characters of one height, and a mark in it.
struct Gap {
    int height; ///< of the smaller character
    int middle; ///< of both characters
    int base;   ///< the line on which they stand
    Box mark;

    int dot() const { return height / 8; } ///< the largest size of a dot
    int mark_middle() const { return (mark.top + mark.bottom) / 2; }
};

// Nothing at either end of the line, or where a neighbour has no label. At a height of 48, the
// tops may differ by 12 and the bottoms by 8, and the mark may stand up to 48 from each neighbour
// without touching it.
std::optional<Gap> gap_around(const Line& line, std::size_t index)
{
    if (index == 0 || index + 1 >= line.glyphs.size() || !line.labels[index - 1] || !line.labels[index + 1])
        return std::nullopt;
    const Box left = line.boxes[index - 1];
    const Box mark = line.boxes[index];
    const Box right = line.boxes[index + 1];
    const int height = std::min(left.height(), right.height());
    const bool level =
        std::abs(right.top - left.top) <= height / 4 && std::abs(right.bottom - left.bottom) <= height / 6;
    const bool apart = left.right < mark.left && mark.right < right.left;
    const bool close = mark.left - left.right <= height && right.left - mark.right <= height;
    if (height < 16 || !level || !apart || !close)
        return std::nullopt;
    return Gap{height, (left.top + left.bottom + right.top + right.bottom) / 4, (left.bottom + right.bottom) / 2, mark};
}

/// A stroke of a digit's height that rises to the right.
bool is_slash(const Stroke& stroke, const Gap& gap)
{
    const int width = gap.mark.width();
    const int height = gap.mark.height();
    // Since y grows downwards, a rising stroke has x and y changing in opposite ways, whichever
    // end it was begun at.
    const bool rising = (stroke.front().x < stroke.back().x) != (stroke.front().y < stroke.back().y);
    return 2 * gap.height / 3 <= height && height <= 3 * gap.height / 2 && height / 3 <= width
           && width <= 5 * height / 4 && std::abs(gap.mark_middle() - gap.middle) <= gap.height / 4 && rising
           && straight(stroke);
}

/// A short stroke on the line that leads down to the left.
bool is_comma(const Stroke& stroke, const Gap& gap)
{
    const auto [upper, lower] = std::minmax(stroke.front(), stroke.back(), [](Point a, Point b) { return a.y < b.y; });
    // At a height of 48, a comma is at most 9 wide and from 7 to 16 high, starts within 8 of the
    // base line and ends no more than 2 above it. Being higher than 6 sets it apart from a dot.
    return gap.mark.width() <= gap.height / 5 && gap.mark.height() <= gap.height / 3
           && std::abs(gap.base - gap.mark.top) <= gap.height / 6 && gap.mark.bottom >= gap.base - gap.height / 24
           && upper.x > lower.x && gap.mark.height() > gap.dot() && lower.y - upper.y >= gap.dot();
}

/// What a single stroke between two characters means by its size and place, or nothing where its shape decides.
std::optional<std::string_view> punctuation(const Line& line, std::size_t index)
{
    const auto gap = line.glyphs[index].size() == 1 ? gap_around(line, index) : std::nullopt;
    if (!gap)
        return std::nullopt;
    const Stroke& stroke = line.glyphs[index].front();
    const auto left = line.labels[index - 1];
    const auto right = line.labels[index + 1];
    const bool is_dot = std::max(gap->mark.width(), gap->mark.height()) <= gap->dot();
    if (is_digit(left) && is_digit(right)) {
        // Only where the shape gave no label; a stroke already recognised keeps its own.
        if (!line.labels[index] && is_slash(stroke, *gap))
            return "/";
        // With a height of 48, a base line at 100 and a middle at 76, a dot centred from 94 to 106
        // is a decimal point. One from 70 to 82 falls through to the sign for a product below, and
        // one at 88 becomes '?'.
        if (is_dot && std::abs(gap->mark_middle() - gap->base) <= gap->dot())
            return ".";
        if (is_comma(stroke, *gap))
            return ",";
    }
    if (!is_dot)
        return std::nullopt;
    const bool factors = ends_factor(left) && (right == '(' || is_letter_or_digit(right));
    return factors && std::abs(gap->mark_middle() - gap->middle) <= gap->dot() ? "·" : "?";
}

bool share_height(Box a, Box b) { return a.bottom >= b.top && b.bottom >= a.top; }

std::optional<Suggestion> read_symbols(const Line& line)
{
    Suggestion reading;
    std::optional<Box> on_line; // the last letter or digit that is no power
    for (std::size_t i = 0; i < line.glyphs.size(); ++i) {
        const Box box = line.boxes[i];
        // Neighbours are found by index, so glyphs out of order would be compared with the wrong
        // ones.
        if (i > 0 && box.left < line.boxes[i - 1].left)
            return std::nullopt;

        const auto mark = punctuation(line, i);
        std::string label =
            mark ? std::string(*mark) : std::string(1, layout::contextual(line.glyphs, line.labels, i).value_or('?'));
        // The text isn't empty here, as each earlier glyph added a label. After a '?' no power can
        // follow, since that ends no factor.
        if (i > 0 && is_digit(label[0]) && ends_factor(reading.text.back())
            && layout::is_raised(box, line.boxes[i - 1])) {
            if (label == "9") // formulas go up to the eighth power
                label = "?";
            else
                reading.text += '^';
        } else if (is_letter_or_digit(label[0])) {
            // Powers leave `on_line` alone, so what follows one is compared with its base. After a
            // base from 40 to 80 and a power from 15 to 38, a letter from 42 to 82 shares the
            // height of the base, though not of the power.
            if (on_line && !share_height(box, *on_line))
                return std::nullopt;
            on_line = box;
        }

        // Indices count symbols, not characters of the text: each glyph gives one symbol, but '^'
        // stands in the text alone.
        if (label == "?")
            reading.uncertain.push_back(i);
        // Must come before the next line, which moves the label away.
        reading.text += label;
        reading.symbols.push_back({{box.left, box.top, box.right, box.bottom}, std::move(label)});
    }
    return reading;
}

std::optional<Suggestion> read_line(std::span<const Glyph> glyphs, std::size_t most_strokes)
{
    // Checked before the line is built, since identifying a glyph needs at least one stroke.
    const auto possible = [&](const Glyph& glyph) { return !glyph.empty() && glyph.size() <= most_strokes; };
    if (glyphs.empty() || glyphs.size() > most_symbols || !std::ranges::all_of(glyphs, possible))
        return std::nullopt;
    const Line line(glyphs);
    for (std::size_t i = 0; i < glyphs.size(); ++i)
        if (glyphs[i].size() == 3 && line.labels[i] != '4') // no other symbol takes three strokes
            return std::nullopt;
    return read_symbols(line);
}

} // namespace

// Two points at least give each stroke a start and an end to measure. An empty list passes here
// and is turned down later, when the line has no glyphs.
bool readable(std::span<const Stroke> strokes)
{
    return strokes.size() <= 96 && std::ranges::all_of(strokes, [](const Stroke& stroke) {
               return stroke.size() >= 2 && stroke.size() <= 128 && on_grid(stroke);
           });
}

std::optional<Suggestion> read(std::vector<Stroke> strokes)
{
    if (!readable(strokes))
        return std::nullopt;
    // The gathered glyphs live until this call ends, which is long enough for the view on them;
    // the reading keeps none of it.
    return read_line(layout::group(std::move(strokes)), 3);
}

std::optional<Suggestion> read(const std::vector<Glyph>& glyphs)
{
    if (!std::ranges::all_of(glyphs, readable))
        return std::nullopt;
    // Glyphs that come ready-made may have two strokes at most, against three for gathered ones.
    return read_line(glyphs, 2);
}

const records::Description<Symbol>& Symbol::description()
{
    static const records::Description<Symbol> fields{records::field<&Symbol::bounds>("bounds"),
                                                     records::field<&Symbol::label>("label")};
    return fields;
}

} // namespace assignments::subjects::hand
