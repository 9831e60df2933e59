/*
 * Turns handwriting into the text of a formula and has a formula that the learner confirmed judged
 * by the expected one. Writing given as strokes is first tried as one fraction: if a single bar
 * parts it, both sides are read as lines of their own and joined, otherwise all of it is read as
 * one line. Finding no bar is no failure, but once a bar is found, a side that can't be read
 * leaves the whole without a reply.
 */
#include "realtime/assignments/subjects/hand/Check.h"

#include "realtime/assignments/subjects/Formulas.h"

#include <algorithm>
#include <cmath>

namespace assignments::subjects::hand {

namespace {

struct Fraction {
    std::vector<Stroke> numerator;
    std::vector<Stroke> denominator;
};

// The ends must lie nearly as far apart as the box is wide, so a stroke that doubles back is no
// bar. At a width of 70, the height may be 10 at most and the ends must be at least 63 apart.
bool is_bar(const Stroke& stroke)
{
    const Box box = box_of(stroke);
    return box.width() >= 24 && box.height() <= box.width() / 7 && straight(stroke)
           && std::abs(stroke.front().x - stroke.back().x) >= 9 * box.width() / 10;
}

/// Everything but the bar, where all of it stands over or under the bar and neither side is empty.
std::optional<Fraction> fraction_at(const std::vector<Stroke>& strokes, const Stroke& bar)
{
    if (!is_bar(bar))
        return std::nullopt;
    const Box line = box_of(bar);
    const int slack = line.width() / 6;
    Fraction fraction;
    for (const Stroke& stroke : strokes) {
        // Told by address, not by value, so `bar` must be an element of `strokes` and no copy.
        if (&stroke == &bar)
            continue;
        const Box box = box_of(stroke);
        const int middle = (box.left + box.right) / 2;
        // One stroke too far out rejects the bar, so a fraction with more writing beside it is no
        // fraction here. With a bar from 100 to 160 the slack is 10: a stroke may reach from 90 to
        // 170, with its middle over the bar.
        if (box.left + slack < line.left || box.right > line.right + slack || middle < line.left || middle > line.right)
            return std::nullopt;
        if (box.bottom + 4 < line.top)
            fraction.numerator.push_back(stroke);
        else if (line.bottom + 4 < box.top)
            fraction.denominator.push_back(stroke);
        else
            return std::nullopt;
    }
    if (fraction.numerator.empty() || fraction.denominator.empty())
        return std::nullopt;
    return fraction;
}

/// The writing as one fraction. Nothing where no stroke can be its bar, or more than one.
std::optional<Fraction> fraction(const std::vector<Stroke>& strokes)
{
    std::optional<Fraction> found;
    for (const Stroke& stroke : strokes) {
        auto fraction = fraction_at(strokes, stroke);
        // A second possible bar leaves open which one divides, so neither is taken.
        if (fraction && found)
            return std::nullopt;
        if (fraction)
            found = std::move(fraction);
    }
    return found;
}

// A lone minus has no value and an equation can't be divided, so neither may be a side of a
// fraction.
bool is_term(const Suggestion& reading) { return reading.text != "-" && reading.text.find('=') == std::string::npos; }

std::optional<Suggestion> read_fraction(Fraction fraction)
{
    auto above = read(std::move(fraction.numerator));
    const auto below = read(std::move(fraction.denominator));
    if (!above || !below || !is_term(*above) || !is_term(*below)
        || above->symbols.size() + below->symbols.size() > most_symbols)
        return std::nullopt;
    above->text = "(" + above->text + ")/(" + below->text + ")";
    // Indices of the lower side move up by the count of upper symbols: after two symbols above,
    // index 0 becomes 2. This has to come before the symbols are joined, which changes that count.
    for (const std::size_t index : below->uncertain)
        above->uncertain.push_back(above->symbols.size() + index);
    above->symbols.insert(above->symbols.end(), below->symbols.begin(), below->symbols.end());
    return above;
}

std::optional<Suggestion> read_written(Written written)
{
    // Exactly one of the two forms must be given; both or none is refused.
    if (written.glyphs.has_value() == written.strokes.has_value())
        return std::nullopt;
    if (written.glyphs)
        return read(*written.glyphs);
    // Checked before the search for a bar, which already needs the end points of strokes.
    if (!readable(*written.strokes))
        return std::nullopt;
    if (auto found = fraction(*written.strokes))
        return read_fraction(std::move(*found));
    return read(std::move(*written.strokes));
}

} // namespace

std::optional<Reply> check(const std::optional<std::string>& expected, Written written)
{
    // Taken out first, as `written` is given away in the next step.
    const auto confirmed = std::move(written.confirmed);
    auto reading = read_written(std::move(written));
    if (!reading)
        return std::nullopt;
    Reply reply{.suggestion = std::move(reading->text),
                .symbols = std::move(reading->symbols),
                .uncertain = std::move(reading->uncertain)};
    if (confirmed) {
        // The confirmed text is judged, not the reading, which may be wrong. Without an expected
        // formula there is no evaluation, and so no reply.
        reply.evaluation = expected ? formulas::check(*expected, {*confirmed}) : std::nullopt;
        if (!reply.evaluation)
            return std::nullopt;
    }
    return reply;
}

const records::Description<Written>& Written::description()
{
    static const auto fields = records::Description<Written>{records::field<&Written::glyphs>("glyphs"),
                                                             records::field<&Written::strokes>("strokes"),
                                                             records::field<&Written::confirmed>("confirmed")}
                                   .closed()
                                   .alsoListed();
    return fields;
}

const records::Description<Reply>& Reply::description()
{
    static const records::Description<Reply> fields{
        records::nullable<&Reply::correct>("correct"),    records::field<&Reply::evaluation>("evaluation"),
        records::field<&Reply::suggestion>("suggestion"), records::field<&Reply::symbols>("symbols"),
        records::field<&Reply::uncertain>("uncertain"),
    };
    return fields;
}

} // namespace assignments::subjects::hand
