/*
 * Turns an exercise that a learner wrote into a lesson of one card, once its texts and numbers
 * have passed the limits here. The checks run first, because later steps unwrap composed text
 * without testing it. The aids then become a plan of help, and a hash of the whole written record
 * becomes the lesson's id. The functions for answers at the end keep to the same limit as the
 * check on stored exercises.
 */
#include "realtime/catalog/Personal.h"

#include "realtime/Digest.h"
#include "realtime/Directory.h"

#include "SceneCore/quiz_rules.h"
#include "SceneCore/text.h"

namespace catalog::personal {

namespace {

using assistance::Kind;

constexpr std::size_t longest_prompt = 500;
constexpr std::size_t longest_help = 2000; // in bytes

bool valid_answer(std::string_view text)
{
    // The limit holds twice: 33 letters "ä" are few enough as characters, but take 66 bytes and
    // fail.
    return directory::valid(text, longest_answer) && text.size() <= longest_answer && single_line(text);
}

bool valid_prompt(std::string_view text) { return directory::valid(text, longest_prompt) && single_line(text); }

bool same_question(std::string_view a, std::string_view b)
{
    // Composed, an accent typed as a mark of its own doesn't make another question. Both texts
    // must have passed valid_prompt() before they are unwrapped here.
    return quiz_rules::matches_text(text::composed(a).value(), text::composed(b).value(), false, 0);
}

bool valid_probe(const Exercise& exercise)
{
    const Instructions& aids = exercise.aids;
    // An expected answer without a question to go with it makes the exercise invalid.
    if (aids.probe.empty())
        return aids.expected.empty();
    return valid_prompt(aids.probe) && valid_answer(aids.expected) && !same_question(aids.probe, exercise.prompt);
}

bool valid_graphic(const Instructions& aids)
{
    // Without a number line its numbers aren't looked at. With one, 3 to 8 of 10 passes, while 5
    // to 5 fails, as the end must lie beyond the start.
    return !aids.graphic
           || (0 <= aids.start && aids.start < aids.end && aids.end <= aids.maximum && aids.maximum <= 40);
}

bool valid(const Exercise& exercise)
{
    // The prompt has to be checked before valid_probe(), which compares the probe with it.
    return valid_answer(exercise.answer) && valid_prompt(exercise.prompt) && exercise.aids.basics.size() <= longest_help
           && exercise.aids.solution.size() <= longest_help && valid_probe(exercise) && valid_graphic(exercise.aids);
}

std::vector<std::string> lines(std::string_view text)
{
    std::vector<std::string> lines;
    while (!text.empty()) {
        const std::size_t feed = text.find('\n');
        std::string_view line = text.substr(0, feed);
        // A feed at the very end adds no empty line, but one in the middle does: "a\n\nb\n" gives
        // "a", "" and "b".
        text.remove_prefix(feed == text.npos ? text.size() : feed + 1);
        if (feed != text.npos && line.ends_with('\r'))
            line.remove_suffix(1);
        lines.emplace_back(line);
    }
    return lines;
}

card_journey::Plan plan(const Instructions& aids)
{
    // The texts are copied even when blank and only left out of the order, so
    // PosedCard::was_blank() can still find them.
    card_journey::Plan plan{.basics = aids.basics, .solution = lines(aids.solution), .order = {}};
    if (!text::blank(aids.basics))
        plan.order.push_back(Kind::basics);
    if (aids.graphic) {
        plan.order.push_back(Kind::graphic);
        plan.graphic = {aids.start, aids.end, aids.maximum};
    }
    if (!text::blank(aids.solution))
        plan.order.push_back(Kind::solution);
    return plan;
}

} // namespace

std::optional<Lesson> Exercise::lesson() const
{
    const std::string hint = "Versuche es noch einmal.";
    if (!valid(*this))
        return {};
    card_journey::Plan help = plan(aids);
    if (!aids.probe.empty())
        help.probe = Card{aids.probe, aids.expected, hint};
    // The exercise's own id is hashed too, so two exercises with equal texts still get different
    // lessons.
    const std::string written = records::write(*this, {}, records::Order::declared).value();
    return Lesson{
        .id = "private." + sha256(written),
        .topic = prompt,
        .explanation = aids.basics,
        .cards = {{prompt, answer, hint}},
        .guidance = {std::move(help)},
        .personal = true,
    };
}

bool single_line(std::string_view text) { return text.find("\u2028") == text.npos && text.find("\u2029") == text.npos; }

std::string normalized_answer(std::string_view text)
{
    if (!single_line(text))
        return {};
    // Composing can lengthen some texts in bytes. If that breaks the limit, the uncomposed words
    // are kept. Nothing is cut: words that are too long themselves come back too long.
    const std::string words = text::compact(text).value(), composed = text::composed(words).value();
    return composed.size() <= longest_answer ? composed : words;
}

const records::Description<Instructions>& Instructions::description()
{
    static const records::Closed<Instructions> fields{
        records::field<&Instructions::basics>("basics"),   records::field<&Instructions::solution>("solution"),
        records::field<&Instructions::probe>("probe"),     records::field<&Instructions::expected>("expected"),
        records::field<&Instructions::graphic>("graphic"), records::field<&Instructions::start>("start"),
        records::field<&Instructions::end>("end"),         records::field<&Instructions::maximum>("maximum"),
    };
    return fields;
}

const records::Description<Exercise>& Exercise::description()
{
    // The order is part of a lesson's id.
    static const records::Closed<Exercise> fields{
        records::field<&Exercise::id>("id"),
        records::field<&Exercise::prompt>("prompt"),
        records::field<&Exercise::answer>("answer"),
        records::field<&Exercise::aids>("aids"),
    };
    return fields;
}

} // namespace catalog::personal
