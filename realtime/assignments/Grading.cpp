/*
 * Checks that a question's key makes sense and grades a learner's answers against it. Validation
 * looks at the question as shown, then at the limits for the key's type; grading picks the
 * function for that type and relies on a key that passed, for instance on groups that aren't
 * empty. Numbers typed as text go through one reader, and the same rules for each kind apply to
 * numeric targets and answers. A grade is null, not false, when the answers can't be judged.
 */
#include "realtime/assignments/Grading.h"

#include "realtime/assignments/Catalog.h"
#include "SceneCore/quiz_rules.h"
#include "SceneCore/text.h"
#include "SceneCore/typed.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace assignments::grading {

namespace {

// Joins the lambdas into one set of overloads, from which std::visit picks by the key's type. A
// key type that no lambda takes doesn't compile.
template <class... Cases>
struct Overloaded : Cases... {
    using Cases::operator()...;
};

// Both ends belong to the range. NaN fails both comparisons and so lies in no range.
bool between(double value, double low, double high) { return low <= value && value <= high; }

bool has_size(const auto& list, std::size_t least, std::size_t most)
{
    return list.size() >= least && list.size() <= most;
}

bool is_digest(std::string_view text)
{
    return text.size() == 64 && text.find_first_not_of("0123456789abcdef") == std::string_view::npos;
}

// The question names its own family, which must agree with the catalog. There are two exceptions:
// a flexible kind may be shown as text or choice, and "logic.math" and "logic.lock" as choice when
// their mode is "single".
bool fits_family(const Public& shown)
{
    const std::string_view family = catalog::family_of(shown.kind);
    if (family.empty())
        return false;
    const bool single = shown.math_mode == "single" && (shown.kind == "logic.math" || shown.kind == "logic.lock");
    return shown.family == family || (family == "flexible" && (shown.family == "text" || shown.family == "choice"))
           || (single && shown.family == "choice");
}

// The target must itself be a number that a learner could give for this kind, or no answer could
// be right.
bool usable(const Target& target, std::string_view kind)
{
    return std::isfinite(target.value) && domain(kind, target.value) && target.margin >= 0
           && target.percent.value_or(0) <= 100;
}

bool usable(const Spot::Circle& circle)
{
    return between(circle.x, 0, 1) && between(circle.y, 0, 1) && circle.radius > 0 && circle.radius <= 1;
}

/// Whether a number lies within so many percent of the value, give or take the last bit of the value.
bool near(double value, double percent, double answer)
{
    // The tolerance grows with the value: 5 percent of 200 accepts 190 to 210. For the value 0 it
    // is nothing, so only 0 itself is near.
    const double size = std::abs(value);
    return std::abs(value - answer) <= size * percent / 100 + size * std::numeric_limits<double>::epsilon();
}

bool hits(const Target& target, double answer)
{
    // A percentage takes the place of the margin; the two are never added.
    if (target.percent)
        return near(target.value, *target.percent, answer);
    // The small extra makes up for rounding: 0.4 - 0.3 comes out slightly above 0.1 and would miss
    // a margin of 0.1.
    return std::abs(target.value - answer) <= target.margin + 1e-10;
}

std::string without_spaces(std::string_view text)
{
    std::string joined;
    for (const std::string_view word : text::words(text).value_or(std::vector<std::string_view>()))
        joined += word;
    return joined;
}

// Composes the letters first, so that an accented letter written as one sign or as two sorts and
// compares alike. A text that can't be composed stays as it is. Duplicates are kept, so "a", "a",
// "b" doesn't equal "a", "b", "b".
std::vector<std::string> sorted(std::span<const std::string> texts)
{
    std::vector<std::string> sorted;
    for (const std::string& text : texts)
        sorted.push_back(text::composed(text).value_or(text));
    std::ranges::sort(sorted);
    return sorted;
}

using Answers = std::span<const std::string>;
using Verdict = std::optional<bool>;

Verdict grade(const Exact& key, Answers answers)
{
    if (answers.size() != key.answers.size())
        return std::nullopt;
    // Answers in a fixed order are compared byte for byte, without composing.
    return key.order_free ? sorted(answers) == sorted(key.answers) : std::ranges::equal(answers, key.answers);
}

Verdict grade(const Words& key, Answers answers, const Public& shown)
{
    if (answers.size() != key.groups.size())
        return std::nullopt;
    const bool crossword = shown.crosswords && shown.kind == "logic.crossword";
    // Key and answer both pass through here, so that folded accents or dropped spaces can't make
    // them differ.
    const auto prepared = [&](const std::string& text) {
        const std::string composed = (key.fold ? text::without_accents(text) : text::composed(text)).value_or(text);
        return crossword ? without_spaces(composed) : composed;
    };
    const auto accepted = [&](const std::string& answer, const std::vector<std::string>& group) {
        // Only the first text of the group counts for this kind, and neither folding nor typos
        // apply.
        if (shown.kind == "logic.elements") // symbols such as "Co" and "CO" differ in their capitals only
            return answer == group.front();
        const std::string given = prepared(answer);
        return std::ranges::any_of(group, [&](const std::string& expected) {
            return quiz_rules::matches_text(prepared(expected), given, key.case_sensitive, key.typos);
        });
    };
    // Pairs each answer with the group at the same place; any text of that group will do.
    return std::ranges::equal(answers, key.groups, accepted);
}

Verdict grade(const Numbers& key, Answers answers, const Public& shown)
{
    if (answers.size() != key.targets.size())
        return std::nullopt;
    bool right = true;
    // Goes on after a miss, because a later answer that can't be read still turns the whole grade
    // into null: for the targets 4 and 7, "5" and "x" give null, not false.
    for (std::size_t i = 0; i < answers.size(); ++i) {
        const auto answer = number(answers[i]);
        if (!answer || !domain(shown.kind, *answer))
            return std::nullopt;
        right = right && hits(key.targets[i], *answer);
    }
    return right;
}

/// The learner marks one place on a slider, or both ends of a range.
Verdict grade(const Scale& key, Answers answers, const Public& shown)
{
    if (!shown.range || answers.size() != (shown.kind == "logic.range" ? 2 : 1))
        return std::nullopt;
    // With one answer, front and back are the same, so low equals high. Between then asks for the
    // exact value, and near adds the tolerance: for 50 with 10 percent, a mark at 45 is right and
    // one at 44 is wrong.
    const auto low = number(answers.front());
    const auto high = number(answers.back());
    if (!low || !high || *low > *high || *low < shown.range->first || *high > shown.range->second)
        return std::nullopt;
    return between(key.value, *low, *high) || near(key.value, key.percent, *low) || near(key.value, key.percent, *high);
}

/// Every circle must be hit by a point of its own.
Verdict grade(const Spot& key, Answers answers)
{
    if (answers.size() != 2 * key.circles.size())
        return std::nullopt;
    // Giving each point to the first circle it hits could fail where circles overlap. Say the
    // first point lies in A and B, the second only in A: the sets {A} and {B} are both kept, and
    // {B} grows to {A, B}.
    std::set<unsigned> taken{0}; // the sets of circles, as bits, that the points so far can have hit
    for (std::size_t i = 0; i < answers.size(); i += 2) {
        const auto x = number(answers[i]);
        const auto y = number(answers[i + 1]);
        if (!x || !y || !between(*x, 0, 1) || !between(*y, 0, 1))
            return std::nullopt;
        std::set<unsigned> next;
        for (const unsigned before : taken)
            for (std::size_t circle = 0; circle < key.circles.size(); ++circle) {
                const auto& [centre_x, centre_y, radius] = key.circles[circle];
                const unsigned bit = 1U << circle;
                // A circle that is already in the set can't be used again. A point that extends no
                // set leaves next empty, and it stays empty to the end.
                if (!(before & bit) && std::hypot(*x - centre_x, *y - centre_y) <= radius)
                    next.insert(before | bit);
            }
        taken = std::move(next);
    }
    // There are as many points as circles and each point added one, so any set left holds all the
    // circles.
    return !taken.empty();
}

} // namespace

// Media and family are checked first for every type of key. Then each type has its own families
// and limits, which the grading functions build on.
bool Structured::valid_key() const
{
    if (!std::ranges::all_of(media, is_digest) || !fits_family(shown))
        return false;
    const auto of_family = [&](std::initializer_list<std::string_view> families) {
        return std::ranges::find(families, shown.family) != families.end();
    };
    return std::visit(
        Overloaded{
            [&](const Choice&) { return of_family({"choice"}); },
            [&](const Exact& exact) {
                return of_family({"order", "special", "numeric", "matching"}) && has_size(exact.answers, 1, 30)
                       && std::ranges::all_of(exact.answers, acceptable);
            },
            [&](const Words& words) {
                // At least one text in each group is what lets grading take the group's front.
                return of_family({"text", "cloze", "special"}) && words.typos <= 10 && has_size(words.groups, 1, 128)
                       && std::ranges::all_of(words.groups, [](const auto& group) {
                              return has_size(group, 1, 7) && std::ranges::all_of(group, acceptable);
                          });
            },
            [&](const Numbers& numbers) {
                return of_family({"numeric"}) && has_size(numbers.targets, 1, 10)
                       && std::ranges::all_of(numbers.targets,
                                              [&](const Target& target) { return usable(target, shown.kind); });
            },
            [&](const Scale& scale) {
                // The value must lie on the slider, since grading gives null for marks outside it.
                return (shown.kind == "logic.range" || shown.kind == "logic.number") && shown.slider
                       && scale.percent <= 100 && shown.range
                       && between(scale.value, shown.range->first, shown.range->second);
            },
            [&](const Spot& spot) {
                // Ten circles at most keep the bits well within an unsigned and the sets of
                // circles few.
                return of_family({"special"}) && has_size(spot.circles, 1, 10)
                       && std::ranges::all_of(spot.circles, [](const Spot::Circle& circle) { return usable(circle); });
            },
        },
        key);
}

// The using declaration is needed because this method's name hides the free functions. A Choice
// isn't judged here and always gives null.
std::optional<bool> Structured::grade(Answers answers) const
{
    using grading::grade;
    return std::visit(Overloaded{
                          [](const Choice&) { return Verdict(); },
                          [&](const Exact& exact) { return grade(exact, answers); },
                          [&](const Words& words) { return grade(words, answers, shown); },
                          [&](const Numbers& numbers) { return grade(numbers, answers, shown); },
                          [&](const Scale& scale) { return grade(scale, answers, shown); },
                          [&](const Spot& spot) { return grade(spot, answers); },
                      },
                      key);
}

// The limit counts bytes, not letters.
bool acceptable(std::string_view text) { return text.size() <= 4096 && !text::blank(text); }

std::optional<double> number(std::string_view text)
{
    std::string digits;
    // A sign for which typed_sign gives zero is left out. One beyond ASCII becomes a question
    // mark, so that it spoils the number instead of vanishing from it.
    for (const char32_t written : text::scalars(text::trimmed(text).value_or("")).value_or(U""))
        if (const char32_t sign = typed_sign(written))
            digits += sign < 0x80 ? char(sign) : '?'; // which no number has
    digits = without_apostrophes(digits);
    // A comma is a decimal sign here, not a separator of thousands: "3,5" is read as 3.5.
    std::ranges::replace(digits, ',', '.');
    return text::number(digits);
}

// Tells whether a number is possible for a kind, not whether it is right. The year 1999.5 is
// refused, a distance of 0 is fine but a runtime of 0 isn't, and kinds without a rule accept
// everything.
bool domain(std::string_view kind, double number)
{
    const bool whole = std::trunc(number) == number;
    if (kind == "distance")
        return number >= 0;
    if (kind == "anime.year" || kind == "catalog.songYear" || kind == "catalog.screenYear")
        return whole && between(number, 1800, 2100);
    if (kind == "anime.score")
        return between(number, 1, 10);
    if (kind == "media.beats")
        return whole && number >= 0;
    if (kind == "catalog.runtime")
        return number > 0;
    return true;
}

} // namespace assignments::grading
